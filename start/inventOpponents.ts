import { quarvel } from '../framework/quarvel';

/** More than any tournament takes at once. */
const AMOUNT = 60;
const names = ['Ada', 'Bruno', 'Chiara', 'Dario', 'Edda', 'Felix', 'Greta', 'Hugo', 'Ines', 'Jonas', 'Klara', 'Luca'];
const initials = 'BDFGHKLMPRSTW';

/** Lets tournaments run on the development server, where no game server sends profiles of opponents. */
export function inventOpponents(): void {
  const { competitionPlayers, flags } = quarvel;
  if (!flags.norest) return;
  let last = 0;
  competitionPlayers.reload = () => {
    const profiles = Array.from({ length: AMOUNT }, () => {
      last++;
      const initial = initials[Math.floor(last / names.length) % initials.length];
      return { id: `invented${last}`, name: `${names[last % names.length]} ${initial}.` };
    });
    competitionPlayers.receive(profiles);
  };
  competitionPlayers.reload();
}
