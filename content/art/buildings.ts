/*
 * Builds houses and towers from stackable parts: walls with masonry, a door and windows, six kinds
 * of roof, and a pennant. A part is drawn around x = 0 with its ground at y = 0 and grows towards
 * negative y, and its reported height tells building where the next part starts. walls and roof
 * fix the size at once and leave the markup to svg, which passes the work to helpers for the
 * surface, openings and roof shape. Those helpers return plain strings, later ones painting over
 * earlier ones.
 */
import { darken, lighten, mix } from '../draw/colors';
import { horizontal, radial, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/** Buildings are stacked from the ground up: walls, roofs, more walls, a flag on top. */
export function building(...parts: Drawn[]): Drawn {
  // Needs at least one part, because Math.max of nothing is -Infinity.
  return {
    width: Math.max(...parts.map((part) => part.width)),
    height: parts.reduce((sum, part) => sum + part.height, 0),
    svg: () => {
      // Sum of the heights already stacked. Walls of 60, a roof of 40 and a pennant get shifts of
      // 0, -60 and -100. It starts inside svg so that a second call begins at the ground again.
      let lift = 0;
      const layers = parts.map((part) => {
        const markup = `<g transform="translate(0 ${-lift})">${part.svg()}</g>`;
        lift += part.height;
        return markup;
      });
      return layers.join('');
    },
  };
}

/**
 * A new name also needs a case in courses, whose switch has no default.
 */
export type Masonry = 'planks' | 'logs' | 'stones' | 'canes' | 'facets' | 'plaster';

interface Walls {
  masonry: Masonry;
  color: string;
  /** Position of the door from the middle; no door by default. */
  door?: number;
  /**
   * Middles of the windows, measured like the door. They are drawn as given, without a check
   * against the wall's width or the door.
   */
  windows?: number[];
  /** Colour of the door and window frames. */
  trim?: string;
}

export function walls(width: number, height: number, { masonry, color, door, windows = [], trim }: Walls): Drawn {
  const frame = trim ?? darken(color, 0.35);
  return {
    width,
    height,
    svg: () => {
      const [left, top] = [-width / 2, -height];
      const light = horizontal(lighten(color, 0.2), { at: 0.45, color }, darken(color, 0.22));
      const eave = vertical({ color: '#2b1430', opacity: 0.38 }, { color: '#2b1430', opacity: 0 });
      // The eave shadow goes over the masonry but under the door and windows. The door is tested
      // against undefined because 0 is a valid place, the middle. It takes 72% of the wall up to
      // 46: a wall of 50 gets a door of 36, one of 80 gets 46.
      return (
        `<rect x="${left}" y="${top}" width="${width}" height="${height}" rx="5" fill="${light}"/>` +
        courses(masonry, width, height, color) +
        `<rect x="${left}" y="${top}" width="${width}" height="${Math.min(16, height / 2)}" fill="${eave}"/>` +
        (door === undefined ? '' : doorway(door, Math.min(height * 0.72, 46), frame)) +
        windows.map((x) => lattice(x, -height * 0.52, Math.min(18, height * 0.4), frame)).join('')
      );
    },
  };
}

function courses(masonry: Masonry, width: number, height: number, color: string): string {
  const dark = darken(color, 0.4);
  const light = lighten(color, 0.45);
  const line = (path: string, stroke = dark, opacity = 0.45, thick = 2) =>
    `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${thick}" opacity="${opacity}" stroke-linecap="round"/>`;
  // Heights of the courses from the ground up: height 50 and step 12 give -12, -24, -36 and -48.
  const rows = (step: number) => Array.from({ length: Math.floor(height / step) }, (_, row) => -step * (row + 1));
  // Middles of the whole columns that fit, counted from the left edge. Width 70 and step 22 give
  // -24, -2 and 20, with the spare 4 units left at the right; shift moves all of them.
  const columns = (step: number, shift = 0) =>
    Array.from({ length: Math.floor(width / step) }, (_, column) => -width / 2 + step * (column + 0.5) + shift);
  switch (masonry) {
    case 'planks':
      return columns(13)
        .map((x) => line(`M${x} -2V${2 - height}`))
        .join('');
    case 'logs':
      return rows(11)
        .map(
          (y) =>
            line(`M${3 - width / 2} ${y}H${width / 2 - 3}`) +
            line(`M${5 - width / 2} ${y + 4}H${width / 2 - 8}`, light, 0.4, 2.4),
        )
        .join('');
    case 'stones':
      return rows(12)
        .map(
          (y, row) =>
            line(`M${3 - width / 2} ${y}H${width / 2 - 3}`, dark, 0.32) +
            columns(22, row % 2 ? 8 : -3)
              .map((x) => line(`M${x} ${y + 1}V${y + 11}`, dark, 0.32))
              .join(''),
        )
        .join('');
    // Knots alternate between 65% and 35% of the height. They run from x + 2 to x + 8, inside the
    // column step of 10.
    case 'canes':
      return columns(10)
        .map(
          (x, column) =>
            line(`M${x} -2V${2 - height}`) +
            line(`M${x + 2} ${-height * (column % 2 ? 0.35 : 0.65)}h6`, light, 0.7, 2.6),
        )
        .join('');
    // For width 90 the columns fall at -15, 15 and 45. The slice drops the third, which would
    // stick out past the right edge; the first remaining one is the brighter.
    case 'facets':
      return columns(width / 3, width / 6)
        .map(
          (x, column) =>
            `<path d="M${x - width / 4} 0L${x} ${-height}H${x + width / 9}L${x - width / 9} 0Z" fill="#fff" opacity="${column === 0 ? 0.38 : 0.14}"/>`,
        )
        .slice(0, 2)
        .join('');
    case 'plaster':
      return (
        line(`M${4 - width / 2} ${-height * 0.5}H${width / 2 - 4}`, '#8a5a33', 0.9, 4.5) +
        columns(width / 3, width / 6 - width / 6)
          .map((x) => line(`M${x} -2V${2 - height}`, '#8a5a33', 0.9, 4.5))
          .join('')
      );
  }
}

/**
 * Draws the arch twice, the larger one as a frame. Height 46 gives half = 13.8: straight sides up
 * to -32.2, then a half circle to -46. Growing by 4 widens the radius but keeps the foot at 0, so
 * the frame shows at the sides and top and not under the door.
 */
function doorway(x: number, height: number, frame: string): string {
  const half = height * 0.3;
  const arch = (grow: number) =>
    `M${x - half - grow} 0V${half - height}a${half + grow} ${half + grow} 0 0 1 ${2 * (half + grow)} 0V0Z`;
  return (
    `<path d="${arch(4)}" fill="${frame}"/><path d="${arch(0)}" fill="${vertical('#3b2036', '#6a3a34')}"/>` +
    `<circle cx="${x + half * 0.5}" cy="${-height * 0.36}" r="2.2" fill="#ffd36b"/>`
  );
}

/**
 * Here y is the middle of the window, not its foot. The arch starts a tenth of size above it, so
 * with size 18 the glass runs from y + 9 up to y - 10.8. Unlike the door, the frame also grows
 * downwards, as a sill.
 */
function lattice(x: number, y: number, size: number, frame: string): string {
  const glass = radial(['#fff6b8', '#ffc94d'], { y: 0.3, radius: 0.8 });
  const box = (grow: number, fill: string) =>
    `<path d="M${x - size / 2 - grow} ${y + size / 2 + grow}V${y - size * 0.1}a${size / 2 + grow} ${size / 2 + grow} 0 0 1 ${size + 2 * grow} 0V${y + size / 2 + grow}Z" fill="${fill}"/>`;
  return (
    box(3, frame) +
    box(0, glass) +
    `<path d="M${x} ${y - size / 2}V${y + size / 2}M${x - size / 2} ${y}H${x + size / 2}" stroke="${frame}" stroke-width="2"/>`
  );
}

export type RoofShape = 'gable' | 'thatch' | 'cone' | 'pagoda' | 'dome' | 'battlement';

/**
 * A battlement reports just 40% of its height, so the next part of a building stands among the
 * teeth: with height 20 it starts at 8 while the teeth reach 17.
 */
export function roof(shape: RoofShape, width: number, height: number, color: string): Drawn {
  // Draws objects that stand on a battlement before it, so that its teeth cover them.
  return {
    width,
    height: shape === 'battlement' ? height * 0.4 : height,
    svg: () => roofs[shape](width / 2, height, color),
  };
}

/**
 * The painters take half the width, so they can mirror points by sign. Their lower edges dip a
 * little below 0 and overlap the part underneath, which hides the seam. The table is read when svg
 * runs, so it can stand below roof.
 */
const roofs: Record<RoofShape, (half: number, height: number, color: string) => string> = {
  // The top is 0.66 of the base. The narrowing of 0.34 for the shingles and the ridge's 0.66
  // follow from that, so change the three together.
  gable(half, height, color) {
    const outline = `M${-half} 4Q${-half * 0.86} ${-height * 0.5} ${-half * 0.66} ${-height}H${half * 0.66}Q${half * 0.86} ${-height * 0.5} ${half} 4Q0 9 ${-half} 4Z`;
    return body(outline, color) + shingles(half, height, color, 0.34) + ridge(half * 0.66, height, color);
  },
  thatch(half, height, color) {
    const outline = `M${-half} 3Q${-half * 0.75} ${-height * 0.9} 0 ${-height}Q${half * 0.75} ${-height * 0.9} ${half} 3Q${half * 0.8} 10 ${half * 0.6} 4Q${half * 0.4} 11 ${half * 0.2} 5Q0 12 ${-half * 0.2} 5Q${-half * 0.4} 11 ${-half * 0.6} 4Q${-half * 0.8} 10 ${-half} 3Z`;
    // Fractions of the half width at the eaves. Near the top they shrink to 0.35 of that, so the
    // straws fan out downwards.
    const straws = [-0.72, -0.45, -0.18, 0.12, 0.4, 0.7]
      .map((x) => `M${half * x * 0.35} ${-height * 0.86}Q${half * x * 0.8} ${-height * 0.5} ${half * x} -2`)
      .join('');
    return (
      body(outline, color) +
      `<path d="${straws}" fill="none" stroke="${darken(color, 0.35)}" stroke-width="2" opacity=".4" stroke-linecap="round"/>`
    );
  },
  cone(half, height, color) {
    const outline = `M${-half} 3Q${-half * 0.3} ${-height * 0.55} 0 ${-height}Q${half * 0.3} ${-height * 0.55} ${half} 3Q0 ${half * 0.28} ${-half} 3Z`;
    return (
      body(outline, color) +
      `<path d="M${-half * 0.4} 5Q${-half * 0.1} ${-height * 0.5} 0 ${-height * 0.9}" fill="none" stroke="${lighten(color, 0.5)}" stroke-width="${half * 0.12}" opacity=".5" stroke-linecap="round"/>`
    );
  },
  // The corners turn up to 18% of the height. The flat top is 0.42 of the half width, the same
  // factor that the ridge gets.
  pagoda(half, height, color) {
    const outline = `M${-half} ${-height * 0.18}Q${-half * 0.98} 4 ${-half * 0.86} 4Q0 10 ${half * 0.86} 4Q${half * 0.98} 4 ${half} ${-height * 0.18}Q${half * 0.62} ${-height * 0.3} ${half * 0.42} ${-height}H${-half * 0.42}Q${-half * 0.62} ${-height * 0.3} ${-half} ${-height * 0.18}Z`;
    const tiles = [-0.6, -0.36, -0.12, 0.12, 0.36, 0.6]
      .map((x) => `M${half * x * 0.62} ${-height * 0.9}Q${half * x * 0.8} ${-height * 0.35} ${half * x * 1.15} 3`)
      .join('');
    return (
      body(outline, color) +
      `<path d="${tiles}" fill="none" stroke="${darken(color, 0.35)}" stroke-width="2.4" opacity=".4"/>` +
      `<path d="M${-half * 0.88} 2Q0 8 ${half * 0.88} 2" fill="none" stroke="#ffd36b" stroke-width="3.5" stroke-linecap="round"/>` +
      ridge(half * 0.42, height, color)
    );
  },
  dome(half, height, color) {
    const outline = `M${-half} 2Q${-half * 1.05} ${-height * 0.62} 0 ${-height}Q${half * 1.05} ${-height * 0.62} ${half} 2Q0 ${half * 0.2} ${-half} 2Z`;
    return (
      body(outline, color) +
      `<ellipse cx="${-half * 0.36}" cy="${-height * 0.48}" rx="${half * 0.2}" ry="${height * 0.2}" fill="#fff" opacity=".4" transform="rotate(24 ${-half * 0.36} ${-height * 0.48})"/>`
    );
  },
  battlement(half, height, color) {
    // Teeth and gaps are equally wide and a tooth stands at both ends, hence 2 * teeth - 1 steps.
    // With half = 40 there are 4 teeth and 7 steps of about 11.4.
    const teeth = Math.max(3, Math.round(half / 11));
    const step = (2 * half) / (2 * teeth - 1);
    const outline = Array.from({ length: teeth }, (_, tooth) => {
      const x = -half + 2 * step * tooth;
      return `M${x} 3V${3 - height}h${step}V3Z`;
    }).join('');
    const band = `<rect x="${-half}" y="${-height * 0.45}" width="${2 * half}" height="${height * 0.55}" rx="3" fill="${horizontal(lighten(color, 0.25), darken(color, 0.2))}"/>`;
    return `<path d="${outline}" fill="${vertical(lighten(color, 0.3), color)}" stroke-linejoin="round"/>${band}`;
  },
};

/**
 * Paints the outline twice, since a path has one fill: first the vertical colour, then a
 * see-through shade that lights the left and darkens the right.
 */
function body(outline: string, color: string): string {
  const shade = horizontal(
    { color: '#fff', opacity: 0.14 },
    { at: 0.5, color: '#fff', opacity: 0 },
    { color: '#2a0f3e', opacity: 0.16 },
  );
  return `<path d="${outline}" fill="${vertical(lighten(color, 0.2), color)}"/><path d="${outline}" fill="${shade}"/>`;
}

function shingles(half: number, height: number, color: string, narrowing: number): string {
  const dark = darken(color, 0.4);
  return [0.28, 0.54, 0.8]
    .map((fraction) => {
      // Half the length of a row, shortened with the roof's slope and by 6% more to stay off the
      // edge. Eight scallops of wide / 4 then span exactly from -wide to wide.
      const wide = half * (1 - narrowing * fraction) * 0.94;
      const step = wide / 4;
      const scallops = Array.from({ length: 8 }, () => `q${step / 2} 6 ${step} 0`).join('');
      return `<path d="M${-wide} ${-height * fraction}${scallops}" fill="none" stroke="${dark}" stroke-width="2.2" opacity=".38"/>`;
    })
    .join('');
}

/**
 * Lies across the roof's top line and juts out 3 units at both ends, covering the upper edge of
 * the outline.
 */
const ridge = (half: number, height: number, color: string) =>
  `<rect x="${-half - 3}" y="${-height - 3}" width="${2 * half + 6}" height="8" rx="4" fill="${mix(color, lighten(color, 0.4), 0.6)}"/>`;

/** A pennant on a pole. */
export function pennant(color: string, height = 34): Drawn {
  // The cloth flies to the right alone, about 25 units, but the width counts both sides so that
  // the pole stays in the middle.
  return {
    width: 54,
    height,
    svg: () =>
      `<path d="M0 2V${-height}" stroke="#a8744a" stroke-width="3.4" stroke-linecap="round"/>` +
      `<path d="M1 ${1 - height}Q12 ${-height - 3} 25 ${5 - height}Q14 ${9 - height} 1 ${17 - height}Z" fill="${vertical(lighten(color, 0.2), color)}"/>`,
  };
}
