/*
 * Offers the player's skill messages on this component's object as a stream.
 */
using R3;

namespace GameLib.Puzzle;

public partial class PerfSkillActuator
{
    public Observable<PerfSkillActInfo> OnPerfSkillActivatedAsObservable() => Object.On<PerfSkillActInfo>();
}
