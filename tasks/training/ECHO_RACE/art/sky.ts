import { HAZE } from '../tones';

const cloud = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="#fffdf8" opacity=".75"><ellipse rx="46" ry="11"/><circle cx="-14" cy="-10" r="14"/><circle cx="10" cy="-14" r="19"/></g>`;

/** Behind the road only its uppermost part shows; the cards of free play stand before the whole. */
export const sky = `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="540">
<defs><linearGradient id="sky" x2="0" y2="1">
<stop stop-color="#a6dcec"/><stop offset=".13" stop-color="${HAZE}"/>
<stop offset=".5" stop-color="${HAZE}"/><stop offset="1" stop-color="#b9dfc0"/>
</linearGradient></defs><path fill="url(#sky)" d="M0 0H960V540H0Z"/>
${cloud(420, 98, 0.9)}${cloud(545, 128, 0.6)}${cloud(180, 120, 1.1)}${cloud(770, 104, 1.2)}</svg>`;
