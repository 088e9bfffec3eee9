using R3;

namespace GameLib;

public partial class PerfSkillActuator
{
    public Observable<PerfSkillActInfo> OnPerfSkillActivatedAsObservable() => Object.On<PerfSkillActInfo>();
}
