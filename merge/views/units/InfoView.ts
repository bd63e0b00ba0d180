import { delay, NineSlice, Node, removeSelf, Sprite, sequence } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { quarvel } from '../../../framework/quarvel';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { onClick } from '../../../framework/ui/pointer';
import { Game } from '../../model/Game';
import { type InfoRecord, MINIMAL_REMOVE_LEVEL } from '../../model/InfoRecord';
import type { Unit } from '../../model/Unit';
import { createGuideButton } from '../components/createGuideButton';
import { getMapView } from '../map/getMapView';
import { createActions } from './infoButtons';
import {
  createCountDown,
  createDuration,
  createGenerator,
  createProgressBar,
  createRemainsBar,
  createTitle,
} from './infoRows';
import { infoViewStyle } from './infoViewStyle';
import type { UnitView } from './UnitView';

const viewOf = (unit: Unit) => unit.onGetView() as UnitView | undefined;

/**
 * The panel above a tapped unit: its name, remaining times, and buttons for its actions. Only one is open at a time;
 * the static functions open and close it.
 */
export class InfoView extends NineSlice {
  static readonly MINIMAL_REMOVE_LEVEL = MINIMAL_REMOVE_LEVEL;
  /** The unit whose panel is open. */
  static latestParent?: Unit;
  /** The unit whose squeeze animation runs before its panel opens. Other taps are ignored meanwhile. */
  static blocked?: Unit;
  private static openedAt = 0;

  /** Opens the panel of a tapped unit, or closes it when it is open. */
  static SqueezeAndDisplay(unit: Unit): void {
    const wasOpen = InfoView.latestParent === unit;
    if (InfoView.blocked || (wasOpen && InfoView.isNew())) return;
    if (!wasOpen) InfoView.CloseInfo();
    InfoView.blocked = unit;
    unit.onSqueeze(() => {
      InfoView.blocked = undefined;
      if (wasOpen) InfoView.CloseInfo();
      // The first tap of a double tap may have begun a flow, for example the way into the mine.
      else if (quarvel.metha.isControlEnabled('map2d')) InfoView.DisplayInfo(unit);
    });
  }

  /** Opens the panel of a unit that has information. Does nothing during a drag or a tutorial step that forbids it. */
  static DisplayInfo(unit: Unit): void {
    const info = unit.getInfo();
    const game = Game.currentGame;
    if (!info || !game || game.map.dragging || !game.tutorial.isInfoAvailable()) return;
    InfoView.CloseInfo();
    InfoView.CreateInfo(info, unit);
  }

  static IsOpened(): boolean {
    return InfoView.latestParent !== undefined;
  }

  /** Forgets a unit that has been removed; without an argument, all state of the ended game. */
  static Clear(unit?: Unit): void {
    if (!unit || InfoView.latestParent === unit) InfoView.latestParent = undefined;
    if (!unit || InfoView.blocked === unit) InfoView.blocked = undefined;
  }

  /** Closes the open panel, then calls back. The panel's own buttons run their action this way. */
  static CloseInfo(callback?: () => void, instant = false): void {
    const unit = InfoView.latestParent;
    if (!unit) {
      callback?.();
      return;
    }
    InfoView.latestParent = undefined;
    viewOf(unit)?.removeAdditionalView('info', callback, instant);
    unit.onInfoClosed(callback);
  }

  /** Closes the panel at a tap beside it, except for the second tap of the double tap that has opened it. */
  static CloseByTap(): void {
    if (!InfoView.isNew()) InfoView.CloseInfo();
  }

  static CreateInfo(info: InfoRecord, unit: Unit): void {
    const view = viewOf(unit);
    if (!view) return;
    const panel = new InfoView(info);
    panel.setPosition(view.width / 2, view.height + infoViewStyle.dy);
    view.insertAdditionalView('info', panel);
    unit.onInfoOpened();
    getMapView().scene.makeNodeVisible(panel);
    InfoView.latestParent = unit;
    InfoView.openedAt = Date.now();
  }

  private static isNew(): boolean {
    return InfoView.IsOpened() && Date.now() - InfoView.openedAt < infoViewStyle.touchPauseTime;
  }

  constructor(info: InfoRecord) {
    super('@mergeui#frame#background');
    this.zOrder = 2;
    const { pointer: place, margin, padding } = infoViewStyle;
    const column = new Layout(listRows(info), { direction: TOP_TO_BOTTOM, margin, padding });
    this.setContentSize(column.width, column.height);
    this.setAnchorPoint(0.5, 0);
    column.setPosition(this.width / 2, this.height / 2);
    const pointer = new Sprite('@mergeui#frame#pointer');
    pointer.setPositionRound(place);
    this.addChild(pointer);
    this.addChild(column);
    if (info.guide) this.createGuide(info.guide);
    onClick(this, () => InfoView.CloseInfo());
    this.pauseTouches();
    quarvel.windows.onOpenListeners.infoview = this.createListener(() => InfoView.CloseInfo());
    // The map takes its new size right after this event.
    quarvel.eventBus.on('changeSceneSize', () => this.runAsync(() => this.comeIntoView()), this);
  }

  /** Covers the buttons at first: a double tap on the unit must not pay a price that has just appeared there. */
  private pauseTouches(): void {
    const cover = new Node();
    cover.setContentSize(this.width, this.height);
    onClick(cover, noop);
    cover.runAction(sequence(delay(infoViewStyle.touchPauseTime / 1000), removeSelf()));
    this.addChild(cover);
  }

  /** Scrolls the map after the device was turned, unless the player has scrolled away from the panel. */
  private comeIntoView(): void {
    if (this.isDisplayed()) getMapView().scene.makeNodeVisible(this);
  }

  private createGuide({ class: window, unit }: NonNullable<InfoRecord['guide']>): void {
    const close = () => InfoView.CloseInfo(undefined, true);
    const button = createGuideButton({ window, unit, focus: 'InfoViewGuide', onClicked: close });
    button?.setPositionRound(infoViewStyle.guide);
    if (button) this.addChild(button);
  }
}

/** Returns the rows of the panel; undefined ones are left out. */
function listRows({ title, progress, generator, duration, countdown, remains, actions }: InfoRecord) {
  return [
    title && createTitle(title),
    progress && createProgressBar(progress),
    generator && createGenerator(generator),
    duration ? createDuration(duration) : undefined,
    countdown ? createCountDown(countdown, () => InfoView.CloseInfo()) : undefined,
    remains && createRemainsBar(remains),
    actions && createActions(actions, (action) => InfoView.CloseInfo(action)),
  ].map((row) => row || undefined);
}
