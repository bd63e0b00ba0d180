/*
 * Tells which idle animations a unit plays and how often, looked up by its code and stage. Units
 * without an entry get undefined.
 */
import { styleTable } from '../../../framework/core/styles/styles';
import type { UnitKind } from '../../model/UnitRecord';

/** Idle animations with their weights: a larger weight plays more often. */
type AnimationSet = Record<string, number>;

/**
 * The weights add up to 1000 here, so `idle` has eight times the weight of either other animation.
 */
const hero = { animation: 100, animation2: 100, idle: 800 };
const soldier = { animation: 100, idle: 1800 };
const machine = { animation: 100, idle: 1000 };
/**
 * The three stages, and the families below that use this set, share the same objects, so changing
 * one in place changes them all.
 */
const machines = { stage1: machine, stage2: machine, stage3: machine };

/** Idle animations of animated units, by family and stage. */
export const UnitAnimations = styleTable('UnitAnimations', {
  worker: { stage5: { idle: 1000, idle1: 100, idle2: 100 } },
  dwarf: { stage2: hero },
  king: { stage4: { animation: 800, animation2: 100, animation3: 100 } },
  bear: { stage7: { animation1: 100, animation2: 100, idle: 800 } },
  elf: { stage8: hero },
  warlock: { stage9: hero },
  troll: { stage10: hero },
  knight: { stage11: { animation: 100, idle: 900 } },
  wands: {
    stage1: { animation: 100, animation2: 50, animation3: 50, idle: 3600 },
    stage2: soldier,
    stage3: soldier,
    stage4: soldier,
    stage5: soldier,
    stage6: { idle: 1000 },
  },
  woodgenerator: machines,
  stonegenerator: machines,
  wagongenerator: machines,
  bamboogenerator: machines,
  sapphiregenerator: machines,
} as Record<string, Record<string, AnimationSet>>);

/**
 * Stages count from 0 in the model but from 1 in the table: a dwarf of stage 1 finds `stage2`.
 */
export const getUnitAnimations = ({ code, stage }: UnitKind): AnimationSet | undefined =>
  UnitAnimations[code]?.[`stage${stage + 1}`];
