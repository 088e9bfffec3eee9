using GameLib.PlayScreen;

namespace GameLib.App;

/// <summary>Lets the player choose a skill, and passes it to the panel that asked for it.</summary>
public sealed class GameStartPerfPopup : GameStartPerfSkill
{
    public required Action<int> Chosen { get; init; }

    protected override void Choose()
    {
        var skill = selectPerfomanceIdx;
        OnExit(() => Chosen(skill));
    }
}
