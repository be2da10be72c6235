/** A push message as it arrives: each push client has its own names for the same two texts. */
export interface PushEvent {
  notification?: { title?: string; heading?: string; body?: string; content?: string };
}

export const extractNotificationContent = ({ notification = {} }: PushEvent) => ({
  title: notification.title || notification.heading,
  body: notification.body || notification.content,
});
