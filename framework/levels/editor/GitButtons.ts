import { EventEmitter } from '../../core/EventEmitter';
import { read } from '../../core/read';
import { quarvel } from '../../quarvel';

/** The server's response: the changed files, or `NEEDS_PUSH` when all changes are committed but not pushed. */
export type GitStatus = typeof NEEDS_PUSH | { newFiles: readonly string[]; changedFiles: readonly string[] };
export type GitAction = 'push' | 'revert';

const NEEDS_PUSH = 'need push';
const COMMAND_TIMEOUT_MS = 30_000;
const readFiles = read.record({ newFiles: read.list(read.text), changedFiles: read.list(read.text) });

/**
 * Version control of a folder of levels, through the development server. `createGitButtons` makes its buttons for the
 * level editor.
 */
export class GitButtons extends EventEmitter<{ statusChanged: [status: number] }> {
  static readonly NO_CHANGES = 0;
  static readonly CAN_PUSH = 1;
  static readonly NEED_PUSH = 2;
  static readonly RUNNING_COMMAND = 3;
  static readonly PUSH_ERROR = 4;
  static readonly REVERT_ERROR = 5;
  static readonly STATUS_ERROR = 6;

  status: number = GitButtons.NO_CHANGES;
  gitStatus: GitStatus = { newFiles: [], changedFiles: [] };

  constructor(readonly folder: string) {
    super();
  }

  setStatus(status: number): void {
    if (status === this.status) return;
    this.status = status;
    this.trigger('statusChanged', status);
  }

  /** Asks the server for changes. Does nothing while a command is running. */
  checkStatus(done?: () => void, { showRunning = false } = {}): void {
    const { CAN_PUSH, NEED_PUSH, NO_CHANGES, RUNNING_COMMAND, STATUS_ERROR } = GitButtons;
    if (this.status === RUNNING_COMMAND) return;
    if (showRunning) this.setStatus(RUNNING_COMMAND);
    const receive = (answer: unknown) => {
      const { newFiles = [], changedFiles = [] } = readFiles(answer) ?? {};
      this.gitStatus = answer === NEEDS_PUSH ? NEEDS_PUSH : { newFiles, changedFiles };
      if (answer === NEEDS_PUSH) this.setStatus(NEED_PUSH);
      else this.setStatus(newFiles.length + changedFiles.length > 0 ? CAN_PUSH : NO_CHANGES);
      done?.();
    };
    const fail = () => {
      this.setStatus(STATUS_ERROR);
      done?.();
    };
    quarvel.restClient.get(`/gitcommands/status?folder=${encodeURIComponent(this.folder)}`, receive, fail);
  }

  push(): void {
    const { CAN_PUSH, NEED_PUSH } = GitButtons;
    this.confirm('push', [CAN_PUSH, NEED_PUSH], (file) => this.sendPush(file));
  }

  revert(): void {
    const { CAN_PUSH, PUSH_ERROR } = GitButtons;
    this.confirm('revert', [CAN_PUSH, PUSH_ERROR], (file) => this.sendRevert(file));
  }

  /** Shows the changed files. The designer chooses one of them, or all. */
  private confirm(action: GitAction, allowed: readonly number[], callback: (file?: string) => void): void {
    if (!allowed.includes(this.status)) return;
    const { metha } = quarvel;
    const open = () => {
      if (!allowed.includes(this.status)) return;
      const options = { status: this.gitStatus, action, callback };
      metha.display({ focus: 'GitInfoWindow', action: metha.showWindow('GitInfoWindow', options) });
    };
    this.checkStatus(open, { showRunning: true });
  }

  private sendPush(file?: string): void {
    const comment = this.gitStatus === NEEDS_PUSH ? '' : window.prompt('Enter commit comment:', '');
    if (comment === null) return;
    const user = `user: ${quarvel.friends.getPlayer().name}`;
    this.send('push', { file, comment: comment ? `${user}\ncomment: "${comment}"` : user });
  }

  private sendRevert(file?: string): void {
    const question = file ? `Are you sure to revert file: ${file}?` : 'Are you sure to revert all local changes?';
    if (window.confirm(question)) this.send('revert', { file });
  }

  private send(action: GitAction, details: { file?: string; comment?: string }): void {
    const error = action === 'push' ? GitButtons.PUSH_ERROR : GitButtons.REVERT_ERROR;
    const receive = (answer: unknown) => {
      if (answer === 'ok') {
        this.setStatus(GitButtons.NO_CHANGES);
        this.checkStatus();
        return;
      }
      window.alert(`${action === 'push' ? 'Push' : 'Revert'} error: ${JSON.stringify(answer)}`);
      this.setStatus(error);
    };
    this.setStatus(GitButtons.RUNNING_COMMAND);
    const data = { folder: this.folder, status: this.gitStatus, ...details };
    const options = { timeout: COMMAND_TIMEOUT_MS };
    quarvel.restClient.post(`/gitcommands/${action}`, data, receive, () => this.setStatus(error), options);
  }
}
