/*
 * Decides how each component of a unit is shown. A table pairs component classes with functions
 * that create a view, and ViewFactory runs the first pair whose class fits the component. Some
 * functions put a new node in the middle of the unit view through addToMiddle; others call a view
 * function that does its own attaching, and the view of a grounded unit goes to a cell of the map
 * instead. A component without a pair is passed over silently.
 */
import type { Node } from '../../../engine';
import type { Component, ComponentType } from '../../model/Component';
import { Bubble } from '../../model/components/Bubble';
import { Buildable } from '../../model/components/Buildable';
import { Castle } from '../../model/components/Castle';
import { Chest } from '../../model/components/Chest';
import { Collectible } from '../../model/components/Collectible';
import { Dish } from '../../model/components/Dish';
import { DivideCollectible } from '../../model/components/DivideCollectible';
import { Fruit } from '../../model/components/Fruit';
import { Generator } from '../../model/components/Generator';
import { Grounded } from '../../model/components/Grounded';
import { InstantWorker } from '../../model/components/InstantWorker';
import { MagicPlant } from '../../model/components/MagicPlant';
import { MakesOrder } from '../../model/components/MakesOrder';
import { Mineable } from '../../model/components/Mineable';
import { MiniGame } from '../../model/components/MiniGame';
import { MultiCell } from '../../model/components/MultiCell';
import { Pulsing } from '../../model/components/Pulsing';
import { ResourceCollectible } from '../../model/components/ResourceCollectible';
import { Shine } from '../../model/components/Shine';
import { SpecialOffer } from '../../model/components/SpecialOffer';
import { UnitsShopComponent } from '../../model/components/UnitsShopComponent';
import { Upgradable } from '../../model/components/Upgradable';
import { LAYER_GROUND } from '../../model/mapLayers';
import { getMapView } from '../map/getMapView';
import { SpecialOfferView } from '../offers/SpecialOfferView';
import type { UnitView } from '../units/UnitView';
import { BubbleView } from './BubbleView';
import { BuildableView } from './BuildableView';
import { CastleView } from './CastleView';
import { ChestView } from './ChestView';
import { CollectibleView } from './CollectibleView';
import { unitsShopStyle } from './componentStyles';
import { DishView } from './DishView';
import { DivideCollectibleView } from './DivideCollectibleView';
import { FruitView } from './FruitView';
import { GeneratorView } from './GeneratorView';
import { GroundedView } from './GroundedView';
import { InstantWorkerView } from './InstantWorkerView';
import { MagicPlantView } from './MagicPlantView';
import { MakesOrderView } from './MakesOrderView';
import { MineableView } from './MineableView';
import { MiniGameView } from './MiniGameView';
import { MultiCellView } from './MultiCellView';
import { PulsingView } from './PulsingView';
import { ResourceCollectibleView } from './ResourceCollectibleView';
import { ShineView } from './ShineView';
import { UnitsShopComponentView } from './UnitsShopComponentView';
import { UpgradableView } from './UpgradableView';

/**
 * The common signature of the table, with the concrete component class dropped so that different
 * pairs fit into one array. The instanceof check in ViewFactory stands in for the lost type.
 */
type CreateView = (component: Component, unitView: UnitView) => void;

/** Pairs a component class with the function that shows it. */
const entry = <T extends Component>(type: ComponentType<T>, create: (component: T, unitView: UnitView) => void) =>
  [type, create as CreateView] as const;

/** The first match is used: subclasses must stand before their base class. Components not listed have no view. */
const views = [
  entry(Fruit, (fruit, view) => addToMiddle(view, new FruitView(fruit))),
  entry(Shine, (_shine, view) => ShineView(view)),
  entry(Dish, DishView),
  entry(Mineable, (mine, view) => addToMiddle(view, new MineableView(mine, view))),
  entry(Buildable, (build, view) => {
    // Checked once, when the view is created: a building that is already complete gets no
    // construction view. The entry still counts as the match, so no later entry is tried for this
    // component.
    if (!build.isCompleted()) addToMiddle(view, new BuildableView(build, view));
  }),
  entry(ResourceCollectible, ResourceCollectibleView),
  entry(Collectible, CollectibleView),
  entry(DivideCollectible, DivideCollectibleView),
  entry(Pulsing, PulsingView),
  entry(Bubble, BubbleView),
  entry(Chest, (chest, view) => addToMiddle(view, new ChestView(chest, view))),
  entry(Generator, (generator, view) => addToMiddle(view, new GeneratorView(generator, view))),
  entry(Castle, (castle, view) => addToMiddle(view, new CastleView(castle))),
  entry(MiniGame, (minigame, view) => addToMiddle(view, new MiniGameView(minigame))),
  entry(Upgradable, (upgradable, view) => addToMiddle(view, new UpgradableView(upgradable, view), { zOrder: 1 })),
  entry(Grounded, (grounded) => {
    // The cell is taken from the unit's position at this moment. The view isn't a child of the
    // unit view, so it doesn't move along with it.
    const { x, y } = grounded.unit;
    // If the ground layer has no cell there, the whole call is skipped and the GroundedView isn't
    // even constructed.
    getMapView().getCell(LAYER_GROUND, x, y)?.addChild(new GroundedView(grounded));
  }),
  entry(MakesOrder, (maker, view) => addToMiddle(view, new MakesOrderView(maker, view))),
  entry(MultiCell, MultiCellView),
  entry(InstantWorker, (worker, view) => addToMiddle(view, new InstantWorkerView(worker, view))),
  entry(SpecialOffer, (offer, view) => addToMiddle(view, new SpecialOfferView(offer, view))),
  entry(MagicPlant, (plant, view) => addToMiddle(view, new MagicPlantView(plant))),
  entry(UnitsShopComponent, (shop, view) =>
    addToMiddle(view, new UnitsShopComponentView(shop, view), unitsShopStyle.animation),
  ),
];

/** Creates the view of one component of a unit. */
export function ViewFactory(component: Component, unitView: UnitView): void {
  // The search stops at the first fit: a component that is an instance of two listed classes gets
  // only the view of the earlier one. Without a fit the empty array leaves create undefined.
  const [, create] = views.find(([type]) => component instanceof type) ?? [];
  // The component has just passed the check for the class paired with this function, which is what
  // the cast in entry relies on.
  create?.(component, unitView);
}

/**
 * Both settings are optional and so is the object that holds them. Upgradable uses zOrder to stand
 * above views added with the default 0, and the shop passes its style object.
 */
function addToMiddle(unitView: UnitView, view: Node, { dy = 0, zOrder = 0 } = {}): void {
  // The halves are rounded down before dy is added: a unit view of 75 by 51 with dy 10 gives (37,
  // 35). The middle is computed once, so a later change of the unit's size doesn't move the view.
  view.setPositionRound(Math.floor(unitView.width / 2), Math.floor(unitView.height / 2) + dy);
  unitView.addChild(view, zOrder);
}
