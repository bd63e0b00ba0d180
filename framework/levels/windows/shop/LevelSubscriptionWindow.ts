import { quarvel } from '../../../quarvel';
import { SubscriptionWindow, subscriptionPrize } from '../../../store/windows/SubscriptionWindow';
import { GoldBasedPrize } from './GoldBasedPrize';
import { SubscriptionPrize } from './SubscriptionPrize';

subscriptionPrize.create = () => (quarvel.config.type === 'match3' ? new SubscriptionPrize() : new GoldBasedPrize());

export { SubscriptionWindow };
