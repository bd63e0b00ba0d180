import { runTask } from '../pack/runTask';
import type { BundleSource, SoundSource } from '../source';
import type { Piece } from './compose';

const wave = [0, 2, 3, 1, 2, 3, 4, 3];

/** The island */
const island: Piece = {
  key: 'background_music_game',
  beatsPerMinute: 78,
  loudness: 0.075,
  chords: {
    instrument: 'harp',
    gain: 0.2,
    every: 0.5,
    pattern: wave,
    bars: `C3 G3 C4 E4 G4 | A2 E3 A3 C4 E4 | F2 C3 F3 A3 C4 | G2 D3 G3 B3 D4 | C3 G3 C4 E4 G4 | A2 E3 A3 C4 E4 | F2 C3 F3 A3 E4 | G2 D3 G3 B3 D4
      | F2 C3 F3 A3 C4 | C3 G3 C4 E4 G4 | D3 A3 D4 F4 A4 | A2 E3 A3 C4 E4 | F2 C3 F3 A3 C4 | C3 G3 C4 E4 G4 | D3 A3 D4 F4 A4 | G2 D3 G3 B3 D4
      | C3 G3 C4 E4 G4 | A2 E3 A3 C4 E4 | F2 C3 F3 A3 C4 | G2 D3 G3 B3 D4 | C3 G3 C4 E4 G4`,
  },
  parts: [
    {
      instrument: 'flute',
      gain: 0.13,
      notes: `-:4 | -:4 | -:4 | -:4 | E5:2 G5:1 E5:1 | C5:3 D5:1 | E5:1.5 D5:.5 C5:1 A4:1 | B4:3 -:1
        | A4:1 C5:1 F5:2 | E5:3 -:1 | F5:1 E5:1 D5:1 F5:1 | E5:3 -:1 | A5:2 G5:1 F5:1 | E5:2 C5:2 | D5:1.5 E5:.5 F5:1 A5:1 | G5:3 -:1
        | E5:2 G5:1 E5:1 | C5:3 D5:1 | A4:1 C5:1 D5:1 C5:1 | B4:2 D5:2 | C5:2 -:2`,
    },
    {
      instrument: 'marimba',
      gain: 0.09,
      notes: `-:4 | -:4 | C5:.5 -:1.5 E5:.5 -:1.5 | D5:.5 -:1.5 G5:.5 -:1.5 | -:4 | -:2 A5:.5 G5:.5 E5:1 | -:4 | -:2 D6:.5 B5:.5 G5:1
        | -:4 | -:2 G5:.5 C6:.5 E6:1 | -:4 | -:2 E5:.5 A5:.5 C6:1 | -:4 | -:2 G5:.5 E5:.5 C5:1 | -:4 | -:2 B5:.5 D6:.5 G5:1
        | -:4 | -:2 C6:.5 A5:.5 E5:1 | -:4 | -:4 | -:4`,
    },
    {
      instrument: 'pad',
      gain: 0.045,
      length: 1.1,
      notes: `C4:4 A3:4 F3:4 G3:4 | E4:4 C4:4 A3:4 B3:4 | A3:4 G3:4 F3:4 E3:4 | C4:4 E4:4 D4:4 B3:4 | C4:4 A3:4 F3:4 D4:4 C4:2 -:2`,
    },
  ],
};

/** The main menu of the framework */
const harbour: Piece = {
  key: 'background_music_map',
  beatsPerMinute: 66,
  loudness: 0.07,
  chords: {
    instrument: 'harp',
    gain: 0.2,
    every: 1,
    pattern: [0, 2, 3, 4],
    bars: `F2 C3 A3 C4 E4 | E2 B2 G3 B3 D4 | D2 A2 F3 A3 C4 | C3 G3 E4 G4 B4 | F2 C3 A3 C4 E4 | G2 D3 B3 D4 F4 | A2 E3 C4 E4 G4 | A2 E3 C4 E4 G4
      | D3 A3 F4 A4 C5 | G2 D3 B3 D4 F4 | C3 G3 E4 G4 B4 | A2 E3 C4 E4 G4 | F2 C3 A3 C4 E4 | G2 D3 B3 D4 F4 | C3 G3 C4 E4 G4`,
  },
  parts: [
    {
      instrument: 'marimba',
      gain: 0.16,
      notes: `-:4 | -:4 | A4:1 C5:1 E5:2 | D5:3 -:1 | C5:1 E5:1 G5:2 | F5:2 D5:2 | E5:4 | -:4 | F5:1 E5:1 D5:2 | B4:2 D5:2 | E5:1 D5:1 C5:2 | A4:4 | C5:1 D5:1 E5:2 | D5:2 B4:2 | C5:4`,
    },
    {
      instrument: 'pad',
      gain: 0.06,
      length: 1.1,
      notes: 'A3:4 G3:4 F3:4 G3:4 A3:4 B3:4 C4:4 C4:4 F4:4 D4:4 E4:4 C4:4 A3:4 B3:4 C4:4',
    },
  ],
};

/** The battle scene */
const battle: Piece = {
  key: 'battle_background_effect',
  beatsPerMinute: 112,
  loudness: 0.085,
  chords: {
    instrument: 'bass',
    gain: 0.3,
    every: 0.5,
    pattern: [0, 0, 1, 0, 0, 1, 0, 1],
    bars: `D2 A2 | D2 A2 | C2 G2 | D2 A2 | Bb1 F2 | C2 G2 | D2 A2 | D2 A2 | F2 C3 | C2 G2 | G2 D3 | D2 A2 | Bb1 F2 | C2 G2 | A1 E2 | A1 E2 | D2 A2 D3`,
  },
  parts: [
    {
      instrument: 'horn',
      gain: 0.07,
      length: 0.8,
      notes: `-:4 | -:4 | -:4 | -:4 | D4:1.5 F4:.5 A4:2 | G4:1.5 E4:.5 C4:2 | F4:1 E4:1 D4:2 | -:4 | A4:1.5 G4:.5 F4:2 | G4:1 E4:1 C4:2 | B3:1 D4:1 G4:2 | F4:1 E4:1 D4:2 | D4:1 F4:1 Bb4:2 | C5:1 G4:1 E4:2 | A4:2 C#4:2 | E4:4 | D4:4`,
    },
    {
      instrument: 'marimba',
      gain: 0.12,
      notes: Array.from({ length: 16 }, (_, bar) =>
        bar % 2 ? 'D5:.5 F5:.5 A5:.5 F5:.5 D5:.5 F5:.5 A5:1' : 'A4:.5 D5:.5 F5:.5 D5:.5 A4:.5 D5:.5 F5:1',
      ).join(' '),
    },
  ],
};

/** The mine */
const mine: Piece = {
  key: 'background_music_mine',
  beatsPerMinute: 84,
  loudness: 0.07,
  chords: {
    instrument: 'marimba',
    gain: 0.2,
    every: 0.5,
    pattern: [0, 1, 2, 1, 3, 1, 2, 1],
    bars: `A3 E4 A4 C5 | A3 E4 A4 C5 | F3 C4 F4 A4 | E3 B3 E4 G4 | A3 E4 A4 C5 | D3 A3 D4 F4 | F3 C4 F4 A4 | E3 B3 E4 G#4 | D3 A3 D4 F4 | A3 E4 A4 C5 | F3 C4 F4 A4 | C3 G3 C4 E4 | D3 A3 D4 F4 | E3 B3 E4 G#4 | A3 E4 A4 C5`,
  },
  parts: [
    {
      instrument: 'bell',
      gain: 0.06,
      notes: `-:3 E6:1 | -:4 | -:2 C6:1 A5:1 | B5:4 | -:3 A5:1 | F5:1 A5:3 | C6:2 A5:2 | B5:4 | A5:1 F5:1 D5:2 | E5:4 | A5:1 C6:1 F6:2 | E6:4 | D6:1 C6:1 A5:2 | B5:4 | A5:4`,
    },
    {
      instrument: 'bass',
      gain: 0.2,
      notes: 'A2:4 A2:4 F2:4 E2:4 A2:4 D2:4 F2:4 E2:4 D2:4 A2:4 F2:4 C2:4 D2:4 E2:4 A2:4',
    },
  ],
};

const source = (piece: Piece): SoundSource => ({
  key: piece.key,
  music: true,
  samples: () => runTask('compose', piece),
});

export const music: BundleSource[] = [
  { bundle: 'game', sounds: [source(island)] },
  { bundle: 'main', sounds: [source(harbour)] },
  { bundle: 'battle', sounds: [source(battle)] },
  { bundle: 'minesweeper', sounds: [source(mine)] },
];
