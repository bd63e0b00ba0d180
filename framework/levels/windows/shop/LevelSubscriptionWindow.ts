import { SubscriptionWindow, subscriptionPrize } from '../../../store/windows/SubscriptionWindow';
import { createSubscriptionPrize } from './createSubscriptionPrize';

subscriptionPrize.create = createSubscriptionPrize;

export { SubscriptionWindow };
