import { findSource } from '../../core/platform/sources';
import { quarvel } from '../../quarvel';

/** Needed before any dictionary is loaded. */
const texts: Record<string, string> = {
  en: 'Loading',
  ru: 'Загрузка',
  ja: '読み込み中',
  zh: '载入中',
  es: 'cargando',
  de: 'Wird geladen',
  pt: 'Carregando',
  it: 'Caricamento in corso',
  ar: 'جار التحميل',
  ko: '로드 중',
  tr: 'Yükleniyor',
  nl: 'bezig met laden',
  fr: 'chargement',
};

export function getLoadingText(): string {
  return findSource().ownLoading ? '' : `${texts[quarvel.settings.language] ?? texts.en}...`;
}
