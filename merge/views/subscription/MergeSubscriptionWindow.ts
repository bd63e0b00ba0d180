/*
 * Importing the window from here makes it show the merge game's prize.
 */
import { SubscriptionWindow, subscriptionPrize } from '../../../framework/store/windows/SubscriptionWindow';
import { MergeSubscriptionPrize } from './MergeSubscriptionPrize';

subscriptionPrize.create = () => new MergeSubscriptionPrize();

export { SubscriptionWindow };
