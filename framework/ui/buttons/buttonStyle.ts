import { styleTable } from '../../core/styles/styles';

export const buttonStyle = styleTable('Button', {
  /** Padding around content that is scaled to fit. */
  contentPadding: 15,
  contentOffset: { x: 0, y: 0 },
  /** Milliseconds on the screen before a button with `needsReading` can be pressed. */
  readingTime: 700,
  tooltipSize: { width: 180, height: 80 },
  mark: {
    icon: '@toolbar#frame#toolbar_attention_icon_png',
    x: { align: 'right' as const, dx: 10 },
    y: { align: 'center' as const },
  },
  images: {
    button_png: '@buttons#frame#window_button_png',
    button_on_png: '@buttons#frame#window_button_on_png',
    button_off_png: '@buttons#frame#window_button_disabled_png',
  },
});
