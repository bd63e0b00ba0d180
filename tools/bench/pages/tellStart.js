// Runs before anything else of the game's page and tells when the first scene stands.
localStorage.clear();
new PerformanceObserver((list) => {
  const [mark] = list.getEntriesByName('scene built');
  if (!mark) return;
  const files = performance
    .getEntriesByType('resource')
    .filter(({ responseEnd }) => responseEnd <= mark.startTime)
    .map(({ name }) => name);
  new BroadcastChannel('bench').postMessage({ time: mark.startTime, files });
  window.close();
}).observe({ entryTypes: ['mark'] });
