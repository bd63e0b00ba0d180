import { quarvel } from '../quarvel';
import { bundles } from '../resources/bundles';
import { getDocument } from '../resources/documents';
import { Event, type EventRecord } from './Event';

/**
 * Knows which seasons and sales are running. Their schedule is a document of the main bundle; in this build it is
 * empty.
 */
export class EventManager {
  private readonly events: EventRecord[];
  private currentFeatures = new Map<string, Event>();

  constructor(events = getDocument<EventRecord[]>(bundles.main?.jsons.friday_schedule) ?? []) {
    this.events = events;
    this.setCurrentFeatures();
  }

  isEventApplicable(event: Event): boolean {
    const decidedByTool = quarvel.config.debugMode ? event.toolApplicable : undefined;
    return decidedByTool ?? (event.isRunning() && isForUs(event));
  }

  /** Updates the running features. Called at start and for each new scene, so that nothing changes within a scene. */
  setCurrentFeatures(): void {
    this.currentFeatures = new Map();
    for (const event of this.listEvents().filter((event) => this.isEventApplicable(event)))
      for (const feature of event.features) this.currentFeatures.set(feature, event);
  }

  isActive(feature: string): boolean {
    return this.currentFeatures.get(feature)?.isRunning() ?? false;
  }

  listCurrentFeatures(): string[] {
    return [...this.currentFeatures.keys()].filter((feature) => this.isActive(feature));
  }

  /** Returns the event of a feature that was on at the last update. */
  getFeatureEvent(feature: string): Event | undefined {
    return this.currentFeatures.get(feature);
  }

  getNextFeatureEvent(feature: string): Event | undefined {
    return this.listEvents()
      .filter((event) => event.features.includes(feature) && isForUs(event) && event.getTimeBeforeStart() > 0)
      .sort((a, b) => a.start - b.start)[0];
  }

  private listEvents(): Event[] {
    return this.events.map((record) => new Event(record));
  }
}

function isForUs({ networks, projects, debug }: Event): boolean {
  const { config } = quarvel;
  const isOurNetwork = !networks || networks.includes(config.source);
  const isOurProject = !projects || projects.includes(config.name);
  return isOurNetwork && isOurProject && (!debug || Boolean(config.debugMode));
}
