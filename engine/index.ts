/**
 * A small 2D engine without knowledge of the game. A scene is a tree of nodes (y upwards), actions change them over
 * time, touches reach the front-most node first, and `director` updates and draws each frame.
 */
export * from './actions';
export type { EffectName } from './effects/fragments';
export { type EffectInputs, hasEffect, setEffect } from './effects/setEffect';
export * from './geometry';
export { engineHooks } from './hooks';
export { forgetListeners, type Listening } from './input/ListenerList';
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
export type { Touch } from './input/Touch';
export { bezier } from './math';
export type { Alignment, ByMode, Coordinate, Placement } from './nodes/alignment';
export { forMode, isUprightScreen } from './nodes/alignment';
export { Clip } from './nodes/Clip';
export { ColorLayer } from './nodes/ColorLayer';
export { Graphic } from './nodes/Graphic';
export { NineSlice } from './nodes/NineSlice';
export { type HideHandlerSlot, Node } from './nodes/Node';
export { Scene } from './nodes/Scene';
export { Sprite } from './nodes/Sprite';
export { TiledSprite } from './nodes/TiledSprite';
export type { ParticleDescription } from './particles/ParticleDescription';
export { ParticleSystem } from './particles/ParticleSystem';
export { addLoader, type FontDescriptor } from './resources/loaders';
export { LoadError } from './resources/request';
export { type LoadOptions, type ResourceItem, resources } from './resources/resources';
export { Skeleton, type SkeletonOptions } from './skeleton/Skeleton';
export type { SkeletonFile } from './skeleton/SkeletonFile';
export { type PlayingSound, sounds } from './sound/sounds';
export { storage } from './storage';
export { EditBox, type EditBoxOptions } from './text/EditBox';
export { Label } from './text/Label';
export { plainText, type TextStyle } from './text/TextStyle';
export type { FrameSource } from './textures/findFrame';
export { readPlist } from './textures/readPlist';
export { SpriteFrame } from './textures/SpriteFrame';
export { spriteFrames } from './textures/spriteFrames';
export type { Insets } from './textures/stretchSprite';
export { textures } from './textures/textures';
export { type DirectorOptions, director } from './time/director';
export { type Scheduled, type ScheduleOptions, scheduler } from './time/scheduler';
export { stage } from './time/stage';
