using R3;

namespace GameLib;

public partial class NpcSkillActuator
{
    public Observable<NpcSkillActInfo> OnNpcSkillActivatedAsObservable() => Object.On<NpcSkillActInfo>();
}
