import { getConfigs } from '../db/masterDataQueries'

const OWN = 'Satisfied Customer. The Best Business Strategy'

/** The sentence that greets the user at home. The server's texts break their lines with "\n" spelled out. */
export async function getTagLine(): Promise<string> {
  const [first] = (await getConfigs('tag_line', { orderBy: 'value' })) ?? []
  return (first?.value ?? OWN).replaceAll('\\n', '\n')
}
