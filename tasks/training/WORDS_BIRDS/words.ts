/**
 * Words of 4, 5, 6 and 7 letters, without accents, since the alphabets have none. Where the picture has another name
 * than the word, it follows after a colon.
 */
const LISTS = {
  en: `
    bear bell bone book:closed-book cake:birthday-cake coin corn:ear-of-corn crab deer door drum duck fish
    frog goat kite lion moon:crescent-moon nest:nest-with-eggs nose pear ring rose star swan tent
    tree:deciduous-tree wolf worm yoyo
    apple:red-apple bread broom camel chair cloud crown eagle ghost heart:red-heart horse house koala lemon
    mouse onion panda peach pizza robot shark snail snake spoon tiger tooth train tulip whale zebra
    anchor banana beaver bucket cactus camera candle carrot castle cheese:cheese-wedge cookie dragon donkey
    garlic guitar hammer ladder magnet mirror monkey parrot pencil rabbit rocket spider tomato turtle violin
    avocado balloon bicycle chicken coconut compass dolphin feather giraffe gorilla hamster leopard lobster
    octopus peacock penguin popcorn pretzel rainbow snowman tractor trumpet unicorn volcano`,
  es: `
    bota:hiking-boot casa:house coco:coconut copa:wine-glass cubo:bucket dado:game-die foca:seal gato:cat
    kiwi:kiwi-fruit lobo:wolf loro:parrot luna:crescent-moon lupa:magnifying-glass-tilted-left
    mano:raised-hand mono:monkey nube:cloud pato:duck pavo:turkey pera:pear pino:evergreen-tree piña:pineapple
    rana:frog rosa:rose seta:mushroom taza:hot-beverage tren:train vaca:cow vela:candle yoyo
    abeja:honeybee araña:spider barco:ship burro:donkey cabra:goat cebra:zebra cerdo:pig cisne:swan
    coche:automobile fresa:strawberry gallo:rooster globo:balloon hueso:bone huevo:egg koala libro:closed-book
    llave:key oveja:ewe panda perro:dog pizza pulpo:octopus queso:cheese-wedge reloj:watch robot silla:chair
    tigre:tiger zorro:fox
    cactus castor:beaver cereza:cherries cohete:rocket cometa:kite conejo:rabbit corona:crown diente:tooth
    escoba:broom espejo:mirror flauta:flute fuente:fountain gorila:gorilla helado:soft-ice-cream
    jirafa:giraffe maleta:luggage medusa:jellyfish pepino:cucumber pincel:paintbrush planta:potted-plant
    puerta:door tambor:drum tienda:tent tomate:tomato zapato:mans-shoe
    abanico:folding-hand-fan ardilla:chipmunk ballena:whale bufanda:scarf caballo:horse camello:camel
    campana:bell candado:locked caracol:snail cebolla:onion corbata:necktie cuchara:spoon esponja:sponge
    galleta:cookie hormiga:ant lagarto:lizard manzana:red-apple maracas mochila:backpack naranja:tangerine
    tijeras:scissors tortuga:turtle tractor ventana:window vestido:dress`,
};

/**
 * Follows the keys of LISTS, so a further list there widens this type and LANGUAGES with it.
 */
export type Language = keyof typeof LISTS;
/**
 * Object.keys is typed as plain strings, hence the cast. It holds because LISTS is a literal with
 * no other keys. The order is that of the lists, 'en' before 'es', and PICTURES gathers its names
 * in that order too.
 */
export const LANGUAGES = Object.keys(LISTS) as Language[];

interface Entry {
  readonly word: string;
  /**
   * Not unique: "duck" in the English list and "pato:duck" in the Spanish one both lead to "duck".
   */
  readonly picture: string;
}

/**
 * Parses the list anew on each call. Without the trim, the line break that opens each template
 * would yield a first entry with an empty word. Splitting at runs of white space lets entries wrap
 * over lines with any indentation. "book:closed-book" becomes the word "book" with the picture
 * "closed-book"; "bear" has no second part, so the default gives it the picture "bear". Entries
 * therefore can't hold spaces, and whatever followed a second colon would be dropped.
 */
export const wordsIn = (language: Language): Entry[] =>
  LISTS[language]
    .trim()
    .split(/\s+/)
    .map((entry) => entry.split(':'))
    .map(([word, picture = word]) => ({ word, picture }));

/** The pictures of all languages, each once. */
export const PICTURES = [
  ...new Set(LANGUAGES.flatMap((language) => wordsIn(language).map(({ picture }) => picture))),
];
