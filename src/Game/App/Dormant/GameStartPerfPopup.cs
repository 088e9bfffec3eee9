using GameLib.PlayScreen;

namespace GameLib.App;

/// <summary>The choice of the skill for the panel that it belongs to.</summary>
public sealed class GameStartPerfPopup : GameStartPerfSkill
{
    public required Action<int> Chosen { get; init; }

    protected override void Choose()
    {
        var skill = selectPerfomanceIdx;
        OnExit(() => Chosen(skill));
    }
}
