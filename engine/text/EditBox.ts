import { Node } from '../nodes/Node';
import { director } from '../time/director';

export interface EditBoxOptions {
  width?: number;
  height?: number;
  maxLength?: number;
  placeholder?: string;
  /** Size in units, colour as 0xrrggbb. */
  fontSize?: number;
  font?: string;
  color?: number;
}

/**
 * A text input. It is an input element above the canvas, so that phones show their keyboard, and it follows the node.
 */
export class EditBox extends Node {
  onChanged?: (text: string) => void;
  onReturn?: () => void;
  onBegan?: () => void;
  onEnded?: () => void;

  private readonly field = document.createElement('input');
  private place = '';

  constructor(private readonly options: EditBoxOptions) {
    super();
    const { width = 0, height = 0, maxLength, placeholder = '', font = 'sans-serif', color = 0 } = options;
    const { field } = this;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    if (maxLength !== undefined) field.maxLength = maxLength;
    field.placeholder = placeholder;
    field.style.cssText =
      'position:fixed;left:0;top:0;margin:0;padding:0;border:0;outline:0;background:none;transform-origin:0 0;';
    field.style.fontFamily = font;
    field.style.color = `#${color.toString(16).padStart(6, '0')}`;
    field.addEventListener('input', () => this.onChanged?.(field.value));
    field.addEventListener('focus', () => this.onBegan?.());
    field.addEventListener('blur', () => this.onEnded?.());
    field.addEventListener('keydown', (event) => {
      event.stopPropagation();
      // In Japanese and Chinese, Enter also confirms a word.
      if (event.key === 'Enter' && !event.isComposing) this.onReturn?.();
    });
    this.scheduleUpdate();
  }

  get text(): string {
    return this.field.value;
  }
  set text(text: string) {
    this.field.value = text;
  }

  focus(): void {
    this.field.focus();
  }

  override onEnter(): void {
    super.onEnter();
    document.body.append(this.field);
    this.follow();
  }
  override onExit(): void {
    super.onExit();
    // Not all browsers report the lost focus of a removed element.
    this.field.blur();
    this.field.remove();
  }
  override update(): void {
    this.follow();
  }

  /** Moves the element to the node's place on the page. It changes the DOM only when necessary. */
  private follow(): void {
    const { field, options, width, height } = this;
    const canvas = director.canvas?.getBoundingClientRect();
    if (!canvas) return;
    const corner = this.convertToWorldSpace({ x: 0, y: height });
    const opposite = this.convertToWorldSpace({ x: width, y: 0 });
    const scaleX = canvas.width / director.size.width;
    const scaleY = canvas.height / director.size.height;
    const left = canvas.left + corner.x * scaleX;
    const top = canvas.top + canvas.height - corner.y * scaleY;
    const boxWidth = (opposite.x - corner.x) * scaleX;
    const boxHeight = (corner.y - opposite.y) * scaleY;
    const display = this.isDisplayed() ? 'block' : 'none';
    const place = `${left} ${top} ${boxWidth} ${boxHeight} ${display}`;
    if (place === this.place) return;
    this.place = place;
    const fontSize = ((options.fontSize ?? height * 0.6) * boxHeight) / height;
    Object.assign(field.style, {
      display,
      transform: `translate(${left}px, ${top}px)`,
      width: `${boxWidth}px`,
      height: `${boxHeight}px`,
      fontSize: `${fontSize}px`,
    });
  }
}
