import { EventEmitter } from '../../core/EventEmitter';
import { noop } from '../../core/noop';
import { CountDown } from '../../core/time/CountDown';
import { toArray } from '../../core/toArray';
import { unique } from '../../core/unique';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import type { Person } from './dialogueStyle';

/** What is said, until the player or the time goes on. */
export interface DialogueStage {
  /** The text itself, or its key. */
  text: string;
  /** Who says it: the default person, when it isn't said; nobody, when false. */
  person?: Person | false;
  /** Who listens. */
  person2?: Person | false;
  noButton?: boolean;
}

export interface DialogueOptions {
  /** Closes by itself after the last stage. */
  autoClose?: boolean;
  /** Seconds until a stage whose text stands goes on by itself: 3 when not given, never when false. */
  autoScroll?: number | false;
  /** The panel slides in and out. */
  showUp?: boolean;
  bundles?: readonly string[];
}

const AUTO_SCROLL = 3;

/** A person in one stage: does he speak or listen? */
export type Speaker = Person & { active: boolean };

/**
 * A conversation in stages. It knows no view: the window, and whoever else accompanies it, listens to its events.
 * It runs while its caller holds the focus, and once.
 */
export class Dialogue extends EventEmitter {
  readonly data: readonly DialogueStage[];
  readonly bundlesToLoad: readonly string[];
  stage = -1;
  /** The text is still being written. */
  typing = false;
  closing = false;

  /** Who stands on the left and on the right. */
  private personSlots: readonly (Speaker | undefined)[] = [];
  private waitingForBundles = false;
  private incTimeout?: CountDown;
  private onceFinishTyping = noop;
  private closeCallback = noop;

  constructor(
    data: DialogueStage | readonly DialogueStage[],
    readonly options: DialogueOptions = {},
  ) {
    super();
    this.data = toArray(data) as readonly DialogueStage[];
    this.bundlesToLoad = unique(['dialogues', ...(options.bundles ?? [])]).filter((name) => bundles[name]);
  }

  get isLastStage(): boolean {
    return this.stage === this.data.length - 1;
  }

  /** Begins, as soon as everything is there. */
  run(): void {
    const { metha, bundleLoader } = quarvel;
    if (!metha.isFocused()) {
      console.log(JSON.stringify(this.data));
      metha.debugMessage('Trying to show dialogue without user focus!');
    }
    if (bundleLoader.isLoaded(this.bundlesToLoad)) this.next();
    else this.waitingForBundles = true;
  }

  /** The view stands. */
  onBundlesLoaded(): void {
    if (!this.waitingForBundles) return;
    this.waitingForBundles = false;
    this.next();
  }

  /** Writes the rest of the text at once, else goes to the next stage, else closes where it may. */
  next(seconds = 0): void {
    // An impatient tap would begin without the view.
    if (this.waitingForBundles) return;
    if (this.typing) {
      this.onceFinishTyping = noop;
      this.finishTyping();
    } else if (!this.isLastStage) this.incStage(seconds);
    else if (this.options.autoClose) this.createTimeout(() => this.close(), seconds);
  }

  screenClicked(): void {
    this.trigger('screenClicked');
    this.next();
  }

  /** The button goes on at once, also while the text is being written. */
  buttonClicked(): void {
    if (this.typing) this.next();
    this.next();
    this.trigger('buttonClicked');
  }

  /** Calls back when the view has gone. */
  close(callback = noop): void {
    if (this.closing) return;
    this.closing = true;
    this.closeCallback = callback;
    this.trigger('beforeClose');
  }

  finishClose(): void {
    const callback = this.closeCallback;
    this.closeCallback = noop;
    callback();
    this.trigger('afterClose');
  }

  /** Tells a view that had to be made anew where the conversation stands. */
  repeatStage(): void {
    if (this.stage < 0) return;
    const { typing } = this;
    this.personSlots = [];
    this.announceStage();
    if (typing) return;
    this.onceFinishTyping = noop;
    this.typing = false;
    this.trigger('finishTyping');
  }

  private finishTyping(): void {
    this.typing = false;
    this.trigger('finishTyping');
    const { autoScroll = AUTO_SCROLL } = this.options;
    if (autoScroll) this.next(autoScroll);
  }

  private incStage(seconds: number): void {
    this.incTimeout?.remove();
    // The old text may still report its end.
    this.onceFinishTyping = noop;
    this.incTimeout = this.createTimeout(() => {
      this.stage++;
      this.announceStage();
      this.trigger('changedStage');
      if (this.options.showUp && this.stage === 0) this.trigger('showUp');
      this.onceFinishTyping = () => this.finishTyping();
    }, seconds);
  }

  /** The wait stands still while the player doesn't look. Without any, it is over before this returns. */
  private createTimeout(callback: () => void, seconds: number): CountDown {
    const onFinish = () => {
      if (!this.closing) callback();
    };
    return new CountDown(seconds * 1000, { onFinish, pauseOnGameHide: true });
  }

  private announceStage(): void {
    const { text, noButton } = this.data[this.stage]!;
    const persons = this.placePersons();
    const speaker = persons.find((person) => person?.active);
    this.typing = true;
    for (const [slot, person] of persons.entries()) this.announcePerson(person, this.personSlots[slot]);
    this.personSlots = persons;
    this.trigger('updateButton', !noButton, this.isLastStage);
    this.trigger('changeText', text, speaker, () => this.onceFinishTyping());
    this.trigger('updatePersonTitle', speaker);
  }

  private placePersons(): readonly (Speaker | undefined)[] {
    const { person = { position: 'left' }, person2 } = this.data[this.stage]!;
    const speaker: Speaker | undefined = person ? { ...person, active: true } : undefined;
    const listener: Speaker | undefined = person2 ? { ...person2, active: false } : undefined;
    const isSwapped = speaker?.position === 'right' || (listener && listener.position !== 'right');
    return isSwapped ? [listener, speaker] : [speaker, listener];
  }

  private announcePerson(person: Speaker | undefined, previous: Speaker | undefined): void {
    if (person && previous && areSamePersons(person, previous)) {
      this.trigger('updatePerson', person);
      return;
    }
    if (previous) this.trigger('hidePerson', previous.position);
    if (person) this.trigger('showPerson', person);
  }
}

const areSamePersons = (a: Person, b: Person): boolean =>
  a.position === b.position && a.styles?.json === b.styles?.json;
