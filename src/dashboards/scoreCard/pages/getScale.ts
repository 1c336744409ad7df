/** Round counts at even distances, from 0 to the first that is no less than the highest count. */
export function getScale(highest: number, mostSteps = 4): number[] {
  let step = 1
  for (let power = 1; highest / step > mostSteps; power *= 10) {
    step = [1, 2, 5].map((digit) => digit * power).find((each) => highest / each <= mostSteps) ?? power * 5
  }
  return Array.from({ length: Math.max(1, Math.ceil(highest / step)) + 1 }, (_, index) => index * step)
}
