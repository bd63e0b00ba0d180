// Loaded only where there is no graphics processor.
export { CanvasRenderer } from 'pixi.js';
