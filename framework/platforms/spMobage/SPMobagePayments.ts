import { withTimeLimit } from '../../core/time/withTimeLimit';
import { quarvel } from '../../quarvel';
import { askStoreServer } from '../../store/askStoreServer';
import { describeProduct } from '../../store/describeProduct';
import type { MoneyProduct } from '../../store/MoneyProducts';
import type { Purchase } from '../../store/Purchase';
import type { OnAnswer } from '../../store/StorePayments';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { findImage, findSku, MobagePayments } from '../mobage/MobagePayments';
import { getMobageSdk } from './MobageSdk';
import type { SPMobage } from './SPMobage';

interface Transaction {
  transactionId: string;
  orderId: string;
}

const TOKEN_TIMEOUT_MS = 10_000;

/** Mobage's mobile site. The game server opens a transaction, and gets its result. */
export class SPMobagePayments extends MobagePayments {
  protected override async open(product: MoneyProduct, onAnswer: OnAnswer): Promise<void> {
    const transaction = await this.createTransaction(product);
    const { transactionId, orderId } = transaction;
    getMobageSdk().ui.open('payment', { transactionId, orderId }, (error) => {
      if (!error) {
        onAnswer({ result: 'paid', id: `${orderId} ${transactionId}` });
        return;
      }
      reportResult(transaction, true).catch(() => {});
      getMobageSdk().payment.clearBacklog(transactionId);
      onAnswer({ result: 'failed' });
    });
  }

  protected override async validate({ id = '' }: Purchase): Promise<boolean> {
    const [orderId = '', transactionId = ''] = id.split(' ');
    await reportResult({ orderId, transactionId });
    return true;
  }

  private async createTransaction(product: MoneyProduct): Promise<Transaction> {
    const { user } = quarvel;
    const { clientData } = quarvel.social as SPMobage;
    await withTimeLimit(new Promise<void>((resolve) => clientData.checkAccessToken(resolve)), TOKEN_TIMEOUT_MS);
    const query = {
      userId: user.id.slice(user.id.indexOf(':') + 1),
      id: findSku(product.key),
      name: getLocalizedText(product.title),
      price: this.calcPrice(product.price),
      description: shorten(describeProduct(product)),
      imageUrl: findImage(product),
      accessToken: clientData.token?.accessToken,
    };
    return askStoreServer('GET /spmbgapayments?', { query });
  }
}

/** Only Japanese descriptions are sent whole; others lose their last sentence, and the exclamation mark before it. */
const shorten = (text: string): string =>
  quarvel.settings.language === 'ja' ? text : text.slice(0, Math.max(0, text.search(/[!！][^!！]*$/)));

async function reportResult({ orderId, transactionId }: Transaction, isFailed = false): Promise<void> {
  const query = { orderId, transactionId, error: isFailed ? 'true' : undefined };
  const answer = await askStoreServer('POST /spmbgapayments/old?', { body: {}, query });
  if (answer?.transactionId) getMobageSdk().payment.clearBacklog(answer.transactionId);
}
