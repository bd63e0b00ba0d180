import { gameHas } from '../../../core/config/features';
import { getMobageSdk } from '../MobageSdk';
import type { Connection } from '../SPMobage';
import './mobage.css';

const EASY = { easyRegistration: true, requestType: 'window' };

interface Choice {
  text: string;
  /** Terms that the button accepts. */
  terms?: string;
  isEasy?: boolean;
}

const START: Choice = { text: 'ゲームを始める', terms: '同意事項等（必読)' };
const WITH_ID: Choice = { text: 'モバゲーIDで始める', terms: '同意事項等（必読)' };
const AS_NEW: Choice = { text: '新規かんたん会員で始める', terms: '会員規約等（必読)', isEasy: true };

/** Covers the game until the player has connected it to their account. Mobage prescribes the texts. */
export function showStartScreen({ isLoggedIn, connect }: Connection): void {
  const screen = createBlock('mobageStart');
  const addChoice = ({ text, terms, isEasy }: Choice) => {
    const choice = createBlock('');
    choice.append(createButton(text, () => connect(isEasy ? EASY : {}, () => screen.remove())));
    if (terms) choice.append(createTerms(terms, isEasy));
    screen.append(choice);
  };
  if (!gameHas('fullRegistration')) for (const choice of isLoggedIn ? [START] : [WITH_ID, AS_NEW]) addChoice(choice);
  else {
    addChoice({ text: isLoggedIn ? 'インストール' : 'ログイン' });
    const deed = isLoggedIn ? 'ゲームをインストール' : 'ログイン';
    screen.append(createBlock('mobageHint', `ゲームをスタートするには${deed}してください。`));
  }
  document.body.append(screen);
}

function createTerms(text: string, isEasy = false): HTMLElement {
  const terms = createBlock('');
  const link = document.createElement('a');
  link.textContent = text;
  link.onclick = () => getMobageSdk().ui.show('client_agreement_menu', isEasy ? { isEasyRegistration: true } : {});
  terms.append(link, ' に同意して');
  return terms;
}

function createButton(text: string, onClick: () => void): HTMLElement {
  const button = document.createElement('button');
  button.textContent = text;
  button.onclick = onClick;
  return button;
}

export function createBlock(className: string, text = ''): HTMLElement {
  const block = document.createElement('div');
  block.className = className;
  block.textContent = text;
  return block;
}
