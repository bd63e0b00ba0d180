import type { Node } from '../../../engine';
import { quarvel } from '../../quarvel';
import { Layout } from '../../ui/layout/Layout';
import { FbButton, type FbButtonOptions } from './FbButton';

interface SignInOptions extends FbButtonOptions {
  /** Distance between the buttons. */
  margin?: number;
}

/** Creates a login button for each available account. A single one has a caption. */
export function createSignInButtons({ width, margin = 40, ...options }: SignInOptions): Node {
  const codes = quarvel.social.getCodes();
  const multiSocials = codes.length > 1;
  const buttons = codes.map(
    (source) =>
      new FbButton({ ...options, source, login: true, multiSocials, width: multiSocials ? undefined : width }),
  );
  return new Layout(buttons, { margin });
}
