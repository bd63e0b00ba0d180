import { isLocalhost } from '../../framework/core/platform/isLocalhost';
import { loadSdk } from '../../framework/core/platform/loadSdk';
import { findSource } from '../../framework/core/platform/sources';
import { Resolution } from '../../framework/core/Resolution';
import { quarvel } from '../../framework/quarvel';
import { panelWidth } from './panelWidth';

const WIDTH = 260;

/** Globals of the SDKs that fill the widgets' placeholders. */
interface Kits {
  FB?: { XFBML: { parse(node: HTMLElement): void } };
  OK?: {
    CONNECT: {
      insertGroupWidget(place: string, group: string, options: string): void;
      insertShareWidget(place: string, page: string, options: string): void;
    };
  };
}
const kits = globalThis as Kits;

/** Adds the community page and a like button of the platform in the margin to the right of the game. */
export const FBLike = {
  isAppropriate: (): boolean => Boolean(findSource().likes),

  createLikeButtons(): void {
    const panel = document.getElementById('RightBg');
    if (!panel || !FBLike.isAppropriate()) return;
    const social = document.createElement('div');
    social.id = 'social';
    panel.prepend(social);
    const { sections = {}, helpURL = {} } = quarvel.config;
    const isOk = isLocalhost() || findSource().likes === 'ok';
    const [page, group] = [sections.web_ok?.url, helpURL.web_ok];
    if (isOk && page && group) showOk(social, page, group);
    else showFacebook(social, sections.facebook?.url, helpURL.default);
    FBLike.onResize();
    Resolution.afterResolutionChanged(FBLike.onResize);
  },

  onResize(): void {
    const social = document.getElementById('social');
    const isWide = panelWidth(document.getElementById('RightBg')) >= WIDTH;
    if (social) social.style.display = isWide ? 'block' : 'none';
  },
};

function showFacebook(social: HTMLElement, page = '', community = ''): void {
  const link = Object.assign(document.createElement('a'), {
    href: community,
    textContent: `${quarvel.config.title} Community`,
  });
  const quotation = Object.assign(document.createElement('blockquote'), { cite: community });
  quotation.append(link);
  const group = createPlace('fb-page', {
    href: community,
    width: String(WIDTH),
    smallHeader: 'false',
    adaptContainerWidth: 'true',
    hideCover: 'false',
    showFacepile: 'true',
  });
  group.append(quotation);
  const like = createPlace('fb-like', { href: page, layout: 'standard', action: 'like', showFaces: 'true' });
  social.append(group, document.createElement('br'), like);
  kits.FB?.XFBML.parse(social);
}

function showOk(social: HTMLElement, page: string, group: string): void {
  const places = [createPlace('fb-page'), createPlace('')];
  places.forEach((place, index) => {
    place.id = ['groupWidget', 'likeWidget'][index]!;
  });
  social.append(places[0]!, document.createElement('br'), places[1]!);
  const onSuccess = () => {
    const widgets = kits.OK?.CONNECT;
    const groupId = group.split('group/')[1] ?? '';
    widgets?.insertGroupWidget('groupWidget', groupId, JSON.stringify({ width: WIDTH, height: 335 }));
    widgets?.insertShareWidget(
      'likeWidget',
      page,
      JSON.stringify({ width: WIDTH, height: 100, st: 'oval', sz: 30, ck: 1 }),
    );
  };
  const onFailure = () => console.log("Can't load ok sdk for widget!");
  loadSdk(quarvel.config.sections?.ok?.widgets ?? '', { onSuccess, onFailure });
}

function createPlace(className: string, data: Record<string, string> = {}): HTMLElement {
  const place = document.createElement('div');
  place.className = className;
  Object.assign(place.dataset, data);
  return place;
}
