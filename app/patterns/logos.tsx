/** The app's logo, in the colour of the text around it. */
export const AppLogo = () => (
  <svg width="85" height="32" viewBox="0 0 85 32" fill="currentColor" role="img" aria-label="KALTO+">
    <text x="0" y="25" font-size="25" font-weight="800" textLength="66" lengthAdjust="spacingAndGlyphs">
      KALTO
    </text>
    <path d="M74 4h4v6h6v4h-6v6h-4v-6h-6v-4h6z" />
  </svg>
);

/** The logo of the QDX unit, in its own colours. */
export const UnitLogo = () => (
  <svg width="100" height="32" viewBox="0 0 100 32" role="img" aria-label="QDX">
    <path d="M16 3a13 13 0 1 0 8 23l4 4 3-3-4-4A13 13 0 0 0 16 3z" fill="#7fd1e8" />
    <circle cx="16" cy="16" r="6" fill="#0557a4" />
    <text x="38" y="25" font-size="25" font-weight="800" fill="#fff" textLength="58" lengthAdjust="spacingAndGlyphs">
      QDX
    </text>
  </svg>
);
