// What the browser says about the device it runs on.

export function getIOSDeviceInfo() {
  const agent = navigator.userAgent.toLowerCase();
  // An iPad asks for desktop pages by calling itself a Mac, but no Mac is touched with three fingers.
  const isPretendedMac = navigator.maxTouchPoints > 2 && agent.includes("macintosh");
  return {
    isIOS: /iphone|ipad|ipod/.test(agent) || isPretendedMac,
    isIPad: agent.includes("ipad") || isPretendedMac,
    isIPhone: agent.includes("iphone"),
    isSafari: agent.includes("safari") && !/chrome|crios|fxios/.test(agent),
  };
}

export function getAndroidDeviceInfo() {
  const agent = navigator.userAgent.toLowerCase();
  const isAndroid = agent.includes("android");
  const isTablet = isAndroid && !agent.includes("mobile");
  return { isAndroid, isTablet, isPhone: isAndroid && !isTablet };
}
