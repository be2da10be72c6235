// The development server refreshes components through the window, which a worker does not have.
if (import.meta.env.DEV) Object.assign(self, { window: self });
