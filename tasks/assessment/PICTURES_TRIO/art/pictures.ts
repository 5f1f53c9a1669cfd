/**
 * What stands behind each name in the four pools, as icons of one set. Pictures that may take each
 * other's place look different, without colour too.
 */
export const PICTURES = {
  gift: 'wrapped-gift teddy-bear bouquet ring',
  pair: 'socks gloves chopsticks glasses',
  pair_variation: 'maracas skis footprints clinking-glasses',
  half: 'avocado kiwi-fruit coconut watermelon',
  citric: 'lemon tangerine lime pineapple',
  pastry: 'croissant pretzel bagel waffle',
  clothes: 'dress t-shirt coat jeans',
  house_or_furniture: 'house chair bed hut',
  fruits: 'cherries grapes blueberries pea-pod',
  fruit: 'red-apple strawberry pear mango',
  fruit_or_tuber: 'carrot banana potato onion',
  winged: 'butterfly owl parrot penguin',
  winged_variation: 'duck honeybee flamingo lady-beetle',
  flying: 'airplane helicopter rocket flying-saucer',
  inflatable: 'balloon ring-buoy basketball soccer-ball',
  flower: 'sunflower tulip rose hibiscus',
  appliance: 'television radio telephone camera',
  random_object: 'umbrella key magnet anchor',
  footwear: 'running-shoe hiking-boot high-heeled-shoe flat-shoe',
  animal: 'elephant cat snail rabbit',
  dessert: 'ice-cream doughnut cupcake custard',
  dessert_variation: 'lollipop shortcake candy cookie',
  liquid_container: 'teapot hot-beverage cup-with-straw glass-of-milk',
  tool: 'hammer wrench screwdriver carpentry-saw',
  brush: 'paintbrush toothbrush broom hair-pick',
};
