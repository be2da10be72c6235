// The line icons of the error views, which may have nothing but their own code.
import type { ReactNode } from "react";

/**
 * `draw` is a constant declared at the end of the file. That works because the icons call it when
 * they render, not while the module loads.
 */
export const RefreshIcon = () =>
  draw(<path d="M3 12a9 9 0 0 1 15.4-6.4L21 8M21 3v5h-5M21 12a9 9 0 0 1-15.4 6.4L3 16M3 21v-5h5" />);

export const DatabaseIcon = () =>
  draw(
    <>
      <ellipse cx="12" cy="5" rx="9" ry="3" />
      <path d="M3 5v14c0 1.7 4 3 9 3s9-1.3 9-3V5M3 12c0 1.7 4 3 9 3s9-1.3 9-3" />
    </>,
  );

/**
 * `M12 17h0` is a line without length; the round line caps turn it into the dot of the question
 * mark.
 */
export const HelpCircleIcon = () =>
  draw(
    <>
      <circle cx="12" cy="12" r="10" />
      <path d="M9.1 9a3 3 0 0 1 5.8 1c0 2-3 3-3 3M12 17h0" />
    </>,
  );

export const MailIcon = () =>
  draw(
    <>
      <rect x="2" y="4" width="20" height="16" rx="2" />
      <path d="m2 7 10 7 10-7" />
    </>,
  );

export const WifiOffIcon = () =>
  draw(
    <path d="m2 2 20 20M8.5 16.4a5 5 0 0 1 7 0M5 12.9a10 10 0 0 1 5.2-2.7M13.4 10.1a10 10 0 0 1 5.6 2.8M2 8.8a15 15 0 0 1 4.2-2.6M10.7 5a15 15 0 0 1 11.3 3.8M12 20h0" />,
  );

/**
 * The frame that the icons share. They take the colour of the text around them and are hidden from
 * screen readers, so words beside an icon have to say what it means.
 */
const draw = (lines: ReactNode) => (
  <svg
    aria-hidden
    width="24"
    height="24"
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth="2"
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    {lines}
  </svg>
);
