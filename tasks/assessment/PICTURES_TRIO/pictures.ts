/** Names of the left, middle and right picture. */
export type Trio = readonly [left: string, middle: string, right: string];
type Card = Trio | readonly [];

/** The model's pictures, then the cards clockwise from the top left. The empty one shows the model, too. */
export type PictureRow = readonly [...Trio, Card, Card, Card, Card];
/** Signs for a model and one more, which the wrong cards show. */
export type SignRow = readonly [string, string, string, string];

/** One line for each trial: the model, and in which place each card differs from it. */
const TABLE = [
  'gift pair half: right citric, middle pastry, left clothes, model',
  'house_or_furniture fruits winged_variation: left gift, model, right half, middle pair',
  'fruit flower appliance: model, middle random_object, left pastry, right footwear',
  'fruit citric animal: middle flower, right dessert, model, left liquid_container',
  'dessert_variation random_object footwear: middle house_or_furniture, model, right winged, left inflatable',
  'fruit_or_tuber pair_variation tool: right flying, middle citric, left gift, model',
  'pastry flower brush: middle citric, model, left liquid_container, right animal',
  'half random_object flying: right brush, middle flower, model, left clothes',
  'pastry citric appliance: right footwear, model, left dessert_variation, middle random_object',
  'half house_or_furniture winged: middle citric, left fruits, model, right tool',
  'fruits random_object flying: model, right winged, left pastry, middle winged_variation',
  'fruit citric flying: middle random_object, left inflatable, right winged, model',
  'dessert_variation random_object footwear: right flying, model, left liquid_container, middle liquid_container',
  'half winged_variation clothes: left dessert_variation, middle flower, model, right winged',
];

/** What stands behind a name depends on the pool of pictures. */
export const PICTURE_ROWS: readonly PictureRow[] = TABLE.map((line) => {
  const [model, cards] = line.split(': ');
  const trio = model.split(' ') as unknown as Trio;
  const [first, second, third, fourth] = cards.split(', ').map((card) => readCard(card, trio));
  return [...trio, first, second, third, fourth];
});

function readCard(card: string, model: Trio): Card {
  if (card === 'model') return [];
  const [place, name] = card.split(' ');
  const changed = ['left', 'middle', 'right'].indexOf(place);
  return model.map((old, i) => (i === changed ? name : old)) as unknown as Trio;
}

export const SIGN_ROWS: readonly SignRow[] = [
  ['animals01', 'closed_street', 'falling_rocks', 'explosives'],
  ['forgiven', 'animals02', 'forgiven_change_direction', 'lights'],
  ['forgiven', 'change_direction', 'motos', 'forgiven_trucks'],
  ['pedestrian_cross', 'priority', 'slippery_ground', 'stop'],
  ['lights', 'forgiven_right', 'straight', 'trucks_not_pass'],
  ['dock', 'animals02', 'turn_right', 'forgiven_trucks'],
  ['falling_rocks', 'disabled', 'yield', 'explosives'],
  ['dock', 'change_direction', 'forgiven_change_direction', 'pedestrian_cross'],
  ['falling_rocks', 'forgiven', 'stop', 'straight'],
  ['animals01', 'disabled', 'yield', 'dock'],
  ['forgiven', 'change_direction', 'yield', 'stop'],
  ['pedestrian_cross', 'disabled', 'slippery_ground', 'forgiven_trucks'],
  ['falling_rocks', 'forgiven', 'explosives', 'stop'],
  ['falling_rocks', 'forgiven', 'explosives', 'stop'],
];
