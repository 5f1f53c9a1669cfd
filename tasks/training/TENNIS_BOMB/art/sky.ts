/** It shows above the hills, and behind the cards of free play. */
export const sky = `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="540">
<defs><linearGradient id="sky" x2="0" y2="1">
<stop stop-color="#a6dcec"/><stop offset=".45" stop-color="#e3f1e4"/><stop offset="1" stop-color="#b5dfc0"/>
</linearGradient></defs><path fill="url(#sky)" d="M0 0H960V540H0Z"/></svg>`;
