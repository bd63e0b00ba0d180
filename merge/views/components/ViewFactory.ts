import type { Component } from '../../model/Component';
import type { UnitView } from '../units/UnitView';

export function ViewFactory(_component: Component, _unitView: UnitView): void {}
