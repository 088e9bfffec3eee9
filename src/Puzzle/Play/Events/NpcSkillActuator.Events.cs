/*
 * Offers the opponent's skill messages on this component's object as a stream.
 */
using R3;

namespace GameLib.Puzzle;

public partial class NpcSkillActuator
{
    public Observable<NpcSkillActInfo> OnNpcSkillActivatedAsObservable() => Object.On<NpcSkillActInfo>();
}
