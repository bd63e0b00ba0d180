// Runs before all other scripts of the game's page and reports when the first scene is built.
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
