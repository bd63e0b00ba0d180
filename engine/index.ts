export * from './actions';
export * from './geometry';
export { engineHooks } from './hooks';
export {
  type AllTouchesHandlers,
  type KeyboardHandlers,
  listenAllTouches,
  listenKeyboard,
  listenMouse,
  listenTouch,
  type MouseHandlers,
  type MouseInput,
  type TouchHandlers,
} from './input/listeners';
export type { Listening } from './input/nodeListeners';
export type { Touch } from './input/Touch';
export type { Alignment, ByMode, Coordinate, Placement } from './nodes/alignment';
export { forMode } from './nodes/alignment';
export { Clip } from './nodes/Clip';
export { ColorLayer } from './nodes/ColorLayer';
export { Graphic } from './nodes/Graphic';
export { type Insets, NineSlice } from './nodes/NineSlice';
export { type HideHandlerSlot, Node } from './nodes/Node';
export { ProgressBar, type ProgressBarOptions } from './nodes/ProgressBar';
export { Scene } from './nodes/Scene';
export { Sprite } from './nodes/Sprite';
export { TiledSprite } from './nodes/TiledSprite';
export type { FrameSource } from './pictures/findFrame';
export { readPlist } from './pictures/readPlist';
export { SpriteFrame } from './pictures/SpriteFrame';
export { spriteFrames } from './pictures/spriteFrames';
export { textures } from './pictures/textures';
export { addLoader, type FontDescriptor } from './resources/loaders';
export { LoadError } from './resources/request';
export { type LoadOptions, type ResourceItem, resources } from './resources/resources';
export { storage } from './storage';
export { Label } from './text/Label';
export { plainText, type TextStyle } from './text/TextStyle';
export { type DirectorOptions, director } from './time/director';
export { type Scheduled, type ScheduleOptions, scheduler } from './time/scheduler';
