// The engine with what 2D tasks use: no physics, tilemaps, 3D, lights or bitmap fonts.
// A task that needs another part of it adds its module here.
import Phaser from '../../node_modules/phaser/src/phaser-core.js';

import Actions from '../../node_modules/phaser/src/actions/index.js';
import Curves from '../../node_modules/phaser/src/curves/index.js';
import Display from '../../node_modules/phaser/src/display/index.js';
import Geom from '../../node_modules/phaser/src/geom/index.js';
import MathTools from '../../node_modules/phaser/src/math/index.js';
import Utils from '../../node_modules/phaser/src/utils/index.js';

import Container from '../../node_modules/phaser/src/gameobjects/container/Container.js';
import Group from '../../node_modules/phaser/src/gameobjects/group/Group.js';
import NineSlice from '../../node_modules/phaser/src/gameobjects/nineslice/NineSlice.js';
import Particles from '../../node_modules/phaser/src/gameobjects/particles/index.js';
import RenderTexture from '../../node_modules/phaser/src/gameobjects/rendertexture/RenderTexture.js';
import Rope from '../../node_modules/phaser/src/gameobjects/rope/Rope.js';
import Shape from '../../node_modules/phaser/src/gameobjects/shape/Shape.js';
import Arc from '../../node_modules/phaser/src/gameobjects/shape/arc/Arc.js';
import Curve from '../../node_modules/phaser/src/gameobjects/shape/curve/Curve.js';
import Ellipse from '../../node_modules/phaser/src/gameobjects/shape/ellipse/Ellipse.js';
import Line from '../../node_modules/phaser/src/gameobjects/shape/line/Line.js';
import Polygon from '../../node_modules/phaser/src/gameobjects/shape/polygon/Polygon.js';
import Rectangle from '../../node_modules/phaser/src/gameobjects/shape/rectangle/Rectangle.js';
import Star from '../../node_modules/phaser/src/gameobjects/shape/star/Star.js';
import Triangle from '../../node_modules/phaser/src/gameobjects/shape/triangle/Triangle.js';
import TileSprite from '../../node_modules/phaser/src/gameobjects/tilesprite/TileSprite.js';
import Zone from '../../node_modules/phaser/src/gameobjects/zone/Zone.js';

// These add `scene.add.container(...)`, `scene.make.container(...)` and their siblings, and kinds of files to load.
import '../../node_modules/phaser/src/gameobjects/container/ContainerFactory.js';
import '../../node_modules/phaser/src/gameobjects/container/ContainerCreator.js';
import '../../node_modules/phaser/src/gameobjects/group/GroupFactory.js';
import '../../node_modules/phaser/src/gameobjects/group/GroupCreator.js';
import '../../node_modules/phaser/src/gameobjects/nineslice/NineSliceFactory.js';
import '../../node_modules/phaser/src/gameobjects/nineslice/NineSliceCreator.js';
import '../../node_modules/phaser/src/gameobjects/particles/ParticleEmitterFactory.js';
import '../../node_modules/phaser/src/gameobjects/particles/ParticleEmitterCreator.js';
import '../../node_modules/phaser/src/gameobjects/rendertexture/RenderTextureFactory.js';
import '../../node_modules/phaser/src/gameobjects/rendertexture/RenderTextureCreator.js';
import '../../node_modules/phaser/src/gameobjects/rope/RopeFactory.js';
import '../../node_modules/phaser/src/gameobjects/rope/RopeCreator.js';
import '../../node_modules/phaser/src/gameobjects/shape/arc/ArcFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/curve/CurveFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/ellipse/EllipseFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/line/LineFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/polygon/PolygonFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/rectangle/RectangleFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/star/StarFactory.js';
import '../../node_modules/phaser/src/gameobjects/shape/triangle/TriangleFactory.js';
import '../../node_modules/phaser/src/gameobjects/tilesprite/TileSpriteFactory.js';
import '../../node_modules/phaser/src/gameobjects/tilesprite/TileSpriteCreator.js';
import '../../node_modules/phaser/src/gameobjects/zone/ZoneFactory.js';
import '../../node_modules/phaser/src/gameobjects/zone/ZoneCreator.js';
import '../../node_modules/phaser/src/loader/filetypes/BinaryFile.js';
import '../../node_modules/phaser/src/loader/filetypes/GLSLFile.js';
import '../../node_modules/phaser/src/loader/filetypes/SVGFile.js';
import '../../node_modules/phaser/src/loader/filetypes/VideoFile.js';

Object.assign(Phaser, { Actions, Curves, Display, Geom, Math: MathTools, Utils });
Object.assign(Phaser.GameObjects, {
  Arc,
  Container,
  Curve,
  Ellipse,
  Group,
  Line,
  NineSlice,
  Particles,
  Polygon,
  Rectangle,
  RenderTexture,
  Rope,
  Shape,
  Star,
  TileSprite,
  Triangle,
  Zone,
});
