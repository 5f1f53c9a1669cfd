import type { RelaxationItem } from '../../item';
import { mandalaIcon } from '../mandala-icon';

export default { icon: mandalaIcon('15') } satisfies RelaxationItem;
