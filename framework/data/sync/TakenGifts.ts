import { read } from '../../core/read';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import type { Synced } from './syncTasks';

/** Senders of gifts: the support team, friends, and a portal's promotions. */
type Giver = 'support' | 'friend' | 'promotion';
type Id = string | number;

const markOf = (giver: Giver, id: Id) => `${giver} ${id}`;
const readMarks = read.list(read.text);

// Until version 1.235, the chat and the list of friends' requests had records of their own.
const readChat = read.record({ processed: read.table(read.flag) });
const readRequests = read.record({ processedIds: read.list<Id>((id) => read.whole()(id) ?? read.text(id)) });

function listOldMarks(): string[] {
  const { processed = {} } = readChat(DataLoader.load(DataLoaderTypes.CHAT)) ?? {};
  const { processedIds = [] } = readRequests(DataLoader.load(DataLoaderTypes.FRIEND_REQUESTS)) ?? {};
  const marks = [
    ...Object.keys(processed).map((id) => markOf('support', id)),
    ...processedIds.map((id) => markOf('friend', id)),
  ];
  // The next change of the requests deletes their old record.
  if (marks.length > 0) DataLoader.save(DataLoaderTypes.TAKEN_GIFTS, marks);
  return marks;
}

/**
 * Gifts that the player has taken, while their givers may still offer them. The marks are part of the player's
 * progress: they are saved, uploaded and replaced together with the rewards.
 */
export class TakenGifts implements Synced<{ list: string[] }> {
  private marks = readMarks(DataLoader.load(DataLoaderTypes.TAKEN_GIFTS)) ?? listOldMarks();
  /** Marks of gifts whose rewards the game server doesn't have yet. */
  private readonly unsent = new Set<string>();

  has(giver: Giver, id: Id): boolean {
    return this.marks.includes(markOf(giver, id));
  }

  /**
   * Call it in the turn that pays the gift. `report` tells the giver; it runs when the game server has the progress
   * with the gift. If another device's progress has replaced it before, the gift stays open.
   */
  add(giver: Giver, id: Id, report: () => void): void {
    const mark = markOf(giver, id);
    if (!this.has(giver, id)) {
      this.unsent.add(mark);
      this.set([...this.marks, mark]);
    }
    quarvel.synchronizer.whenUploaded(() => {
      this.unsent.delete(mark);
      if (this.has(giver, id)) DataLoader.onSaved(report);
    });
  }

  /** Forgets the gifts that the giver doesn't offer any more. */
  keepOffered(giver: Giver, ids: readonly Id[]): void {
    const offered = ids.map((id) => markOf(giver, id));
    const marks = this.marks.filter((mark) => !mark.startsWith(`${giver} `) || offered.includes(mark));
    if (marks.length < this.marks.length) this.set(marks);
  }

  getInfo(): { list: string[] } {
    return { list: this.marks };
  }

  updateInfo({ list }: { list?: unknown }): void {
    // The copy of an older version has no list. It contains the rewards that were uploaded before.
    this.set(readMarks(list) ?? this.marks.filter((mark) => !this.unsent.has(mark)), true);
  }

  private set(marks: string[], fromServer = false): void {
    this.marks = marks;
    DataLoader.save(DataLoaderTypes.TAKEN_GIFTS, marks);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('tempgoods');
  }
}
