using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>All that came out of packs, side by side.</summary>
public sealed class SupportPackReward : UiPart
{
    /// <summary>How many cards are in the first row.</summary>
    private const int InRow = 6;

    /// <summary>How many cards there can be in all.</summary>
    private const int Most = 12;

    /// <summary>The time between the appearance of two cards.</summary>
    private const float PaceSeconds = 0.06f;

    private readonly SupportPackRewardUnit[] units = new SupportPackRewardUnit[Most];
    private UiBox groupChild2 = null!;

    public void Set(IReadOnlyList<SPackObtain> cards)
    {
        Object.IsShown = true;
        groupChild2.Shown(cards.Count > InRow);
        for (var i = 0; i < units.Length; i++)
        {
            var unit = units[i];
            unit.Shown(i < cards.Count);
            if (i >= cards.Count) continue;
            unit.Set(cards[i]);
            unit.Object.CancelTweens();
            unit.Object.LocalScale = Vector3.Zero;
            unit.Object.ScaleTo(1, 0.28f).Delay(i * PaceSeconds).Ease(Ease.OutBack);
        }
        SoundManager.PlayOneShot(ESOUND_EFFECT.reward_popup);
    }

    public void OnExit() => Object.IsShown = false;

    protected override void Build()
    {
        var column = this.AddColumn(24, Anchor.Center).Fill();
        UiBox[] rows = [AddRow("groupChild1"), groupChild2 = AddRow("groupChild2")];
        for (var i = 0; i < units.Length; i++) units[i] = rows[i / InRow].AddPart(new SupportPackRewardUnit());

        UiBox AddRow(string name) => column.AddRow(20, Anchor.Center).Named(name).Size(InRow * (SupportPackRewardUnit.Width + 20), SupportPackRewardUnit.Width).Box;
    }
}
