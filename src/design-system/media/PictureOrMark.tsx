import { type ReactNode, useCallback, useState } from "react";

export interface PictureOrMarkProps {
  address: string;
  name: string;
  className?: string | undefined;
  /** Stands there if the browser cannot draw the picture: not every one shows what every phone photographs. */
  children: ReactNode;
}

export function PictureOrMark({ address, name, className, children }: PictureOrMarkProps) {
  const [brokenAddress, setBrokenAddress] = useState<string>();
  const watch = useCallback(
    (image: HTMLImageElement | null) =>
      image?.addEventListener("error", () => setBrokenAddress(address), { once: true }),
    [address],
  );
  if (address === brokenAddress) return children;
  return <img ref={watch} className={className} src={address} alt={name} loading="lazy" />;
}
