import { OKPayments } from '../ok/OKPayments';

export class MobileOKPayments extends OKPayments {
  protected override readonly mobile = 1;
  protected override readonly attributes = '{"type":"mobile"}';
}
