import { throwQEL } from '../core/logQEL'
import type { DfDbRepository } from './DfDbRepository'

/** Repositories by name, of which one is in use. */
export class DfFactory {
  current: DfDbRepository | null = null
  private readonly repositories = new Map<string, DfDbRepository>()

  registerRepository(name: string, repository: DfDbRepository): void {
    this.repositories.set(name, repository)
  }

  async activateRepository(name: string): Promise<void> {
    this.current = this.repositories.get(name) ?? throwQEL('DfFactory', `No repository is registered as ${name}`)
    await this.current.startInit()
  }
}
