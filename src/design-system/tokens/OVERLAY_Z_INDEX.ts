// The layers that floating surfaces set inline: what is higher covers what is lower.
export const OVERLAY_Z_INDEX = {
  tooltip: 1000000,
  selectOptionPopover: 90000,
  appPopover: 80000,
  appModal: 60000,
  appDrawer: 50000,
} as const;
