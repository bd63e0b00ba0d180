import { EventEmitter } from '../../core/EventEmitter';
import { noop } from '../../core/noop';
import { CountDown } from '../../core/time/CountDown';
import { toArray } from '../../core/toArray';
import { unique } from '../../core/unique';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import type { Person } from './dialogueStyle';

/** One text of a dialogue. */
export interface DialogueStage {
  /** The text or its message key. */
  text: string;
  /** The speaker: the default person when undefined, nobody when false. */
  person?: Person | false;
  /** The listener. */
  person2?: Person | false;
  noButton?: boolean;
}

export interface DialogueOptions {
  /** True to close after the last stage. */
  autoClose?: boolean;
  /** Seconds after a completed text until the next stage: 3 by default, never with false. */
  autoScroll?: number | false;
  /** True to slide the panel in and out. */
  showUp?: boolean;
  /** True to hang the window on the scene itself, outside its zoomed content. */
  parentScene?: boolean;
  bundles?: readonly string[];
}

const AUTO_SCROLL = 3;

/** A person of a stage; `active` while speaking. */
export type Speaker = Person & { active: boolean };

export interface DialogueEvents {
  /** The panel slides in, with the first stage. */
  showUp: [];
  hidePerson: [position: Person['position']];
  showPerson: [person: Speaker];
  /** The same person speaks or listens. */
  updatePerson: [person: Speaker];
  updatePersonTitle: [speaker?: Speaker];
  updateButton: [isVisible: boolean, isLastStage: boolean];
  /** The view calls `onTyped` when the whole text is visible. */
  changeText: [text: string, speaker: Speaker | undefined, onTyped: () => void];
  changedStage: [];
  /** The whole text must be visible now. */
  finishTyping: [];
  /** The player has tapped; the dialogue hasn't reacted yet. */
  screenClicked: [];
  buttonClicked: [];
  beforeClose: [];
  afterClose: [];
}

/** The model of a conversation in stages. It runs once, while its caller holds the focus. */
export class Dialogue extends EventEmitter<DialogueEvents> {
  readonly data: readonly DialogueStage[];
  readonly bundlesToLoad: readonly string[];
  stage = -1;
  /** True while the text is being typed. */
  typing = false;
  closing = false;

  /** The persons on the left and on the right. */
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
    // The opening sound is in "dialogues_minimal".
    const names = ['dialogues', 'dialogues_minimal', ...(options.bundles ?? [])];
    this.bundlesToLoad = unique(names).filter((name) => bundles[name]);
  }

  get isLastStage(): boolean {
    return this.stage === this.data.length - 1;
  }

  /** Starts as soon as its bundles are loaded. */
  run(): void {
    const { metha, bundleLoader } = quarvel;
    if (!metha.isFocused()) {
      console.log(JSON.stringify(this.data));
      metha.debugMessage('Trying to show dialogue without user focus!');
    }
    if (bundleLoader.isLoaded(this.bundlesToLoad)) this.next();
    else this.waitingForBundles = true;
  }

  /** Called by the view when it is ready. */
  onBundlesLoaded(): void {
    if (!this.waitingForBundles) return;
    this.waitingForBundles = false;
    this.next();
  }

  /** Completes the text, else starts the next stage, else closes if `autoClose` is set. */
  next(seconds = 0): void {
    // A tap before the view is ready would start the dialogue without it.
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

  /** The button continues at once, also while the text is being typed. */
  buttonClicked(): void {
    if (this.typing) this.next();
    this.next();
    this.trigger('buttonClicked');
  }

  /** Calls back when the view has closed. */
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

  /** Emits the current stage again for a recreated view. */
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
    // The previous text may still report its end.
    this.onceFinishTyping = noop;
    this.incTimeout = this.createTimeout(() => {
      this.stage++;
      this.announceStage();
      this.trigger('changedStage');
      if (this.options.showUp && this.stage === 0) this.trigger('showUp');
      this.onceFinishTyping = () => this.finishTyping();
    }, seconds);
  }

  /** The time stops while the page is hidden. With 0 seconds, the callback is synchronous. */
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
