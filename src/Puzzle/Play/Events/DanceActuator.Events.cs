/*
 * Offers the dance soul messages sent on this component's object as streams to subscribe to.
 */
using R3;

namespace GameLib.Puzzle;

public partial class DanceActuator
{
    public Observable<DanceSoulInfo> ObserveDanceSoulGenerated() => Object.On<DanceSoulInfo>();

    public Observable<DanceSoulCollectInfo> ObserveDanceSoulCollected() => Object.On<DanceSoulCollectInfo>();
}
