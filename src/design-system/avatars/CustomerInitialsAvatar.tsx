/*
 * Draws a customer's initials in a large circle whose color is picked by the name, with a loader
 * in place of the letters while loading.
 */
import { Loader } from "../loader/Loader.tsx";
import { Initials } from "./Initials.tsx";
import { pickAvatarColor } from "./pickAvatarColor.ts";

export type CustomerInitialsAvatarProps = { customerName?: string | undefined; isLoading?: boolean };

export function CustomerInitialsAvatar({ customerName = "", isLoading }: CustomerInitialsAvatarProps) {
  return (
    <Initials name={customerName} color={pickAvatarColor({ randomKey: customerName })} size="large">
      {isLoading ? <Loader size="xlarge" inverted /> : undefined}
    </Initials>
  );
}
