/** The game's colours. Each pair is a gradient from top to bottom, because light falls from above. */
export const palette = {
  sea: ['#59d3e6', '#1b78b8'],
  grass: ['#a9e05a', '#86cf45'],
  cliff: ['#e0a766', '#8a5a33'],
  beach: ['#f7e3a8', '#e9c987'],
  foam: '#d7fbff',
  panel: ['#fff3d6', '#f2d9a6'],
  paper: ['#fffdf6', '#fdf3dd'],
  frame: ['#ffd98a', '#c98f3e'],
  line: '#8a5a33',
  text: '#7a4a2b',
  ribbon: ['#ff6b7d', '#d2324c'],
  ribbonEdge: '#9c1f37',
  green: ['#9be15d', '#55b52c'],
  greenEdge: '#2f7a17',
  blue: ['#62c3ff', '#2a86d8'],
  blueEdge: '#1f5f9e',
  red: ['#ff8a80', '#e0453f'],
  redEdge: '#9c2420',
  gold: ['#ffe27a', '#f5a623'],
  goldEdge: '#b86f12',
  grey: ['#dfe3ea', '#a9b1bf'],
  greyEdge: '#78808f',
  violet: ['#c79bff', '#8a54e0'],
  violetEdge: '#5d2fa8',
  counter: ['#3b4a78', '#26325a'],
  counterLine: '#6f83bd',
  sky: ['#d9f2fd', '#bfe6f8'],
} as const;

/** An upper and a lower colour. */
export type Shade = readonly [string, string];
