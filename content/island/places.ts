/** A region of the island that one fog block covers. */
export interface Place {
  /** Id of the fog block. */
  region: string;
  name: string;
  /** Letter of its terrain: green, ice, purple, sand or blue. */
  terrain: 'g' | 'i' | 'p' | 's' | 'b';
  /** Units for the characters of this place on the drawn map: family code and stage. */
  things: Record<string, string>;
  /** Plants on nearly all cells: players buy this place, so it must look rich. */
  garden?: string[];
}

/**
 * The places by their letter on the drawn map, in the order in which players conquer them. Each place holds ready
 * plants, parts of a castle and pieces of the next hero, which would otherwise take days of merging. Stones have the
 * stage that players have reached by then, because a quest for a skipped stage can't be finished and blocks others. A
 * fruit comes long before its first order. Grown crystals and large coins let players make something new on every
 * visit.
 */
export const places: Record<string, Place> = {
  a: {
    region: 'fog0',
    name: 'Helmet Beach',
    terrain: 'g',
    things: { h: 'dwarf 0' },
  },
  b: {
    region: 'fog1',
    name: 'Pineapple Patch',
    terrain: 'g',
    things: { '1': 'wheat 0', '2': 'wheat 1', '3': 'wheat 2' },
  },
  c: {
    region: 'fog2',
    name: 'Log Landing',
    terrain: 'g',
    things: { s: 'woodsource 1', w: 'wood 0', v: 'wood 1', k: 'king 0', '1': 'wheat 0' },
  },
  d: {
    region: 'fog3',
    name: 'Candy Corner',
    terrain: 'g',
    things: {
      F: 'fruitshop 0',
      s: 'woodsource 1',
      '1': 'candies 0',
      '2': 'candies 1',
      '3': 'candies 2',
      k: 'king 0',
      w: 'wood 0',
      v: 'wood 1',
    },
  },
  e: {
    region: 'fog4_0',
    name: 'Ent Grove',
    terrain: 'g',
    things: {
      G: 'woodgenerator 0',
      s: 'woodsource 1',
      t: 'woodsource 3',
      l: 'king 1',
      v: 'wood 1',
      w: 'wood 2',
      '1': 'candies 0',
      x: 'wood 0',
    },
  },
  f: {
    region: 'fog4_1',
    name: 'Market Green',
    terrain: 'g',
    things: {
      R: 'resourceshop 0',
      s: 'woodsource 1',
      m: 'king 2',
      w: 'wood 0',
      '1': 'wheat 0',
      '2': 'candies 0',
      c: 'coins 1',
    },
  },
  g: {
    region: 'fog5',
    name: 'Bargain Bay',
    terrain: 'g',
    things: {
      D: 'discountshop 0',
      Y: 'decorator 0',
      t: 'woodsource 3',
      '1': 'apple 0',
      '2': 'candies 3',
      '3': 'wheat 3',
      b: 'bear 0',
      w: 'wood 1',
      c: 'coins 2',
      r: 'crystal 3',
    },
  },
  h: {
    region: 'fog6',
    name: 'Castle Hill',
    terrain: 'g',
    things: {
      C: 'wood 8',
      Y: 'decorator 0',
      t: 'woodsource 3',
      b: 'bear 1',
      c: 'bear 2',
      v: 'wood 2',
      w: 'wood 3',
      '1': 'apple 3',
      T: 'wood 7',
      x: 'wood 1',
      e: 'candies 3',
    },
  },
  i: {
    region: 'fog7',
    name: 'Bear Woods',
    terrain: 'g',
    things: {
      u: 'woodsource 5',
      s: 'wood 7',
      b: 'bear 3',
      c: 'bear 4',
      d: 'bear 5',
      '1': 'wheat 3',
      '2': 'candies 3',
      y: 'wood 6',
      e: 'wood 6',
      T: 'wood 7',
    },
  },
  j: {
    region: 'fog8',
    name: 'Quarry Flats',
    terrain: 's',
    things: {
      G: 'stonegenerator 0',
      s: 'stonesource 1',
      '1': 'apple 3',
      '2': 'wheat 3',
      '3': 'candies 3',
      x: 'wood 7',
    },
  },
  k: {
    region: 'fog9',
    name: 'Red Mesa',
    terrain: 's',
    things: { C: 'stone 9', t: 'stone 8', '1': 'strawberry 3', y: 'stone 8', e: 'coins 4', f: 'elf 3', c: 'stone 8' },
  },
  l: {
    region: 'fog10',
    name: 'Mirage Coast',
    terrain: 's',
    things: {
      u: 'stone 4',
      g: 'stone 4',
      e: 'crystal 3',
      f: 'elf 6',
      h: 'elf 6',
      '1': 'strawberry 3',
      Y: 'decorator 0',
      T: 'stone 4',
    },
  },
  m: {
    region: 'fog11',
    name: 'Whispering Glade',
    terrain: 'p',
    things: {
      G: 'wagongenerator 0',
      s: 'wagonsource 1',
      a: 'stone 7',
      b: 'warlock 5',
      c: 'warlock 5',
      d: 'warlock 6',
      x: 'stone 6',
      y: 'stone 6',
      r: 'crystal 3',
      '1': 'strawberry 3',
    },
  },
  n: {
    region: 'fog12',
    name: 'Corn Hollow',
    terrain: 'p',
    things: {
      C: 'wagon 9',
      t: 'wagon 8',
      a: 'wagon 8',
      b: 'warlock 7',
      c: 'wagon 8',
      d: 'warlock 7',
      '1': 'corn 0',
      '2': 'crystal 3',
      '3': 'coins 5',
    },
  },
  o: {
    region: 'fog13',
    name: 'Snowdrift Slope',
    terrain: 'i',
    things: {
      u: 'wagonsource 5',
      s: 'bamboosource 1',
      a: 'troll 0',
      b: 'troll 1',
      c: 'troll 2',
      x: 'wagon 6',
      y: 'wagon 6',
      '1': 'mushrooms 0',
      m: 'coins 2',
    },
  },
  p: {
    region: 'fog14',
    name: 'Frostbite Cape',
    terrain: 'i',
    things: {
      G: 'bamboogenerator 0',
      s: 'bamboosource 1',
      a: 'troll 3',
      b: 'troll 4',
      x: 'wagon 7',
      y: 'wagon 7',
      r: 'crystal 1',
      T: 'treasure 1',
      '1': 'mushrooms 1',
    },
  },
  q: {
    region: 'fog15',
    name: 'Icicle Ridge',
    terrain: 'i',
    things: {
      C: 'bamboo 9',
      t: 'bamboo 8',
      a: 'bamboo 8',
      b: 'bamboo 8',
      c: 'troll 8',
      d: 'troll 8',
      '1': 'corn 0',
      '2': 'corn 1',
      '3': 'corn 2',
    },
  },
  r: {
    region: 'fog16',
    name: 'Glimmer Fields',
    terrain: 'b',
    things: {
      u: 'bamboosource 5',
      s: 'sapphiresource 1',
      a: 'knight 0',
      b: 'knight 1',
      c: 'knight 2',
      d: 'knight 3',
      x: 'bamboo 5',
      y: 'bamboo 5',
      '1': 'corn 0',
    },
  },
  s: {
    region: 'fog17',
    name: 'Sapphire Terrace',
    terrain: 'b',
    things: {
      G: 'sapphiregenerator 0',
      t: 'sapphiresource 3',
      a: 'knight 4',
      b: 'knight 5',
      c: 'knight 6',
      x: 'bamboo 6',
      '1': 'corn 1',
      T: 'treasure 1',
      m: 'coins 3',
    },
  },
  t: {
    region: 'fog18',
    name: "Knights' Watch",
    terrain: 'b',
    things: {
      C: 'sapphire 10',
      u: 'sapphire 9',
      Y: 'decorator 0',
      a: 'knight 9',
      b: 'knight 8',
      c: 'knight 9',
      x: 'sapphire 9',
      m: 'sapphire 9',
      r: 'crystal 1',
      '1': 'corn 0',
    },
  },
  u: {
    region: 'moneyFog1',
    name: 'Magic Island',
    terrain: 'p',
    things: { Y: 'decorator 0', r: 'crystal 1', s: 'crystal 3', c: 'coins 4', T: 'treasure 1', '1': 'candies 3' },
    garden: ['magic_crystals', 'hyacinths', 'spook_mushrooms', 'lanterns', 'hyacinths'],
  },
  v: {
    region: 'moneyFog2',
    name: 'Mediterranean Cay',
    terrain: 's',
    things: { Y: 'decorator 0', c: 'coins 5', t: 'treasure 1', T: 'treasure 2', '1': 'apple 3' },
  },
  w: {
    region: 'moneyFog3',
    name: 'Enchanted Atoll',
    terrain: 'b',
    things: { r: 'crystal 2', s: 'crystal 3', T: 'treasure 2', c: 'coins 5', q: 'crystal 1', '1': 'apple 3' },
  },
  x: {
    region: 'moneyFog4',
    name: 'Land of Opportunities',
    terrain: 'g',
    things: { Y: 'decorator 0', r: 'crystal 3', c: 'coins 6', T: 'treasure 2', t: 'treasure 2', '1': 'apple 3' },
  },
  y: {
    region: 'fog99',
    name: 'The Far Mist',
    terrain: 'i',
    things: { Y: 'decorator 0', u: 'sapphiresource 5', x: 'sapphire 0', r: 'crystal 0', c: 'coins 3' },
  },
  z: {
    region: 'dragonIsland',
    name: 'Dragon Island',
    terrain: 'p',
    things: { D: 'dragonmine 0', c: 'mushrooms 0', T: 'crystal 3', t: 'stone 5' },
  },
};

/** Named regions of water, by their digit on the drawn map. Barrels float in the first one. */
export const waters: Record<string, string> = { 1: 'lagoon', 2: 'lotusInlet', 3: 'desertStrait' };

/** Ornaments for the characters at sea. */
export const afloat: Record<string, string> = {
  L: 'lighthouse',
  S: 'sailboat',
  W: 'whale',
  D: 'dolphin',
  b: 'buoy',
  c: 'canoe',
  d: 'duck',
  i: 'iceberg',
  l: 'lotus_pool',
  p: 'desert_islet',
  r: 'reef',
  t: 'turtle',
  w: 'wreck',
};
