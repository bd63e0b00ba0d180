import { Purchase } from '../Purchase';
import { type OnAnswer, StorePayments } from '../StorePayments';

interface Order {
  id: string;
  code: string;
  isFinished: boolean;
}

/** The platform's orders. They remain after the page is closed. */
export class Ledger {
  onChange = () => {};

  constructor(readonly orders: Order[] = []) {}

  copy = () => new Ledger(structuredClone(this.orders));

  pay(code: string): Order {
    const order = { id: `order${this.orders.length}`, code, isFinished: false };
    this.orders.push(order);
    this.onChange();
    return order;
  }

  finish(isSame: (order: Order) => boolean): void {
    const order = this.orders.find((one) => !one.isFinished && isSame(one));
    if (order) order.isFinished = true;
    this.onChange();
  }
}

const later = () => new Promise((resolve) => setTimeout(resolve, 100));

/** Some platforms number their orders, the others only name the product. */
export class FakeShop extends StorePayments {
  onAnswer!: OnAnswer;

  constructor(
    private readonly ledger: Ledger,
    private readonly hasIds: boolean,
  ) {
    super();
  }

  protected override async open({ key }: { key: string }, onAnswer: OnAnswer): Promise<void> {
    this.onAnswer = onAnswer;
    await later();
    const { id } = this.ledger.pay(key);
    await later();
    onAnswer({ result: 'paid', id: this.hasIds ? id : undefined });
  }

  protected override async validate({ code, id }: Purchase): Promise<boolean> {
    await later();
    this.ledger.finish((order) => (id ? order.id === id : order.code === code));
    await later();
    return true;
  }

  protected override findUnfinished = async () => {
    await later();
    const open = this.ledger.orders.filter(({ isFinished }) => !isFinished);
    await later();
    return open.map(({ code, id }) => new Purchase(code, this.hasIds ? id : undefined));
  };
}
