export const SCREEN_SIZE = { large: "large", medium: "medium", small: "small" } as const;
export type SCREEN_SIZE = keyof typeof SCREEN_SIZE;

/** The narrowest viewport of each size, in px. */
export const SCREEN_BREAKPOINTS = { large: 1200, medium: 640, small: 0 } as const;

export interface ScreenBreakpointState {
  isTouchScreen: boolean;
  isLargeScreen: boolean;
  /** True on large screens as well. */
  isMediumScreen: boolean;
  isSmallScreen: boolean;
  screenSize: SCREEN_SIZE;
}

/** Each size has one state for good, so readers are drawn again only when the viewport crosses a breakpoint. */
export function watchScreenSize() {
  const large = matchMedia(`(min-width: ${SCREEN_BREAKPOINTS.large}px)`);
  const medium = matchMedia(`(min-width: ${SCREEN_BREAKPOINTS.medium}px)`);
  const isTouchScreen = "ontouchstart" in window || navigator.maxTouchPoints > 0;
  const states = {
    large: describe(SCREEN_SIZE.large, isTouchScreen),
    medium: describe(SCREEN_SIZE.medium, isTouchScreen),
    small: describe(SCREEN_SIZE.small, isTouchScreen),
  };
  return {
    read: () => states[large.matches ? "large" : medium.matches ? "medium" : "small"],
    subscribe(onChange: () => void) {
      for (const query of [large, medium]) query.addEventListener("change", onChange);
      return () => {
        for (const query of [large, medium]) query.removeEventListener("change", onChange);
      };
    },
  };
}

const describe = (screenSize: SCREEN_SIZE, isTouchScreen: boolean): ScreenBreakpointState => ({
  isTouchScreen,
  isLargeScreen: screenSize === SCREEN_SIZE.large,
  isMediumScreen: screenSize !== SCREEN_SIZE.small,
  isSmallScreen: screenSize === SCREEN_SIZE.small,
  screenSize,
});
