import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({
  SLAVE_MISSION_TITLE: { ...fonts.BUTTON_TEXT, size: 60 },
  SLAVE_MISSION_TEXT: { ...fonts.BUTTON_TEXT, size: 42 },
});

const center = { align: 'center' as const };
const common = {
  size: { width: 1200, height: 1200 },
  picture: { width: 1000, height: 640, dy: 100 },
  title: { width: 640, height: 120, textWidth: 560, dy: 470 },
  text: { width: 1200, height: 240, dy: -370 },
};

/** By the name of the mission. */
export const slaveMissionStyles = styleTable('SlaveMissionWindow', {
  EnergyTime: {
    ...common,
    texts: 'energy',
    titlePlate: '@slave_missions#frame#title_energy',
    person: { json: '@slave_missions#json#jinn_json', idle: 'idle', scale: 1 },
    place: { x: { ...center, dx: -775 }, y: { align: 'bottom' as const, dy: -300 } },
  },
  CoinsTime: {
    ...common,
    texts: 'coins',
    titlePlate: '@slave_missions#frame#title_coins',
    person: { json: '@dialogues#json#worker_json', idle: 'idle_legs', scale: 1.6 },
    place: { x: { ...center, dx: -950 }, y: { align: 'bottom' as const, dy: 140 } },
  },
});
