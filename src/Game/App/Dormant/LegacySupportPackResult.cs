using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Shows the cards from packs that open one after the other, for an earlier screen of packs.</summary>
public sealed class LegacySupportPackResult : UiPart
{
    private const int InRow = 6, Most = 11;

    /// <summary>Between two packs.</summary>
    private const float PaceSeconds = 0.18f;

    private readonly SupportPackObtain[] rewards = new SupportPackObtain[Most];
    private int count_;

    public required LegacyMainSupportPack main { get; init; }

    /// <summary>Whether cards are still on their way.</summary>
    private bool isShow => Array.Exists(rewards, static card => card.Object.IsShown && card.IsMoving);

    public void SetResult(EPresentType _pack_type, int _count, List<SPackObtain> _obtains)
    {
        count_ = _count;
        Object.IsShown = true;
        SPackObtain[] cards = [.. _obtains.Where(static card => card.grade >= 0).Take(Most)];
        for (var i = 0; i < Most; i++)
        {
            rewards[i].Shown(i < cards.Length);
            if (i < cards.Length) rewards[i].Set(_pack_type, i * PaceSeconds, cards[i]);
        }
    }

    public void ShowSkip()
    {
        foreach (var card in rewards) card.PlayMovementSkip();
    }

    public void OnExit()
    {
        Object.IsShown = false;
        main.Set();
    }

    protected override void Build()
    {
        this.AddBlocker(0.94f);
        var grid = this.AddGrid(170, 200, 16).At(0, 50).Size(InRow * 186, 416);
        for (var i = 0; i < Most; i++) rewards[i] = grid.AddPart(new SupportPackObtain());
        this.AddSecondary("UI_CONFIRM").Named("btnEnter").At(Anchor.Bottom, -140, 30).OnTap(() => Finish(OnExit));
        this.AddPrimary("pack_again").Named("btnOneMore").At(Anchor.Bottom, 140, 30).OnTap(() => Finish(() =>
        {
            OnExit();
            main.OpenConditionCheck(count_);
        }));
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>Shows all cards at once if some are still on their way; otherwise goes on.</summary>
    private void Finish(Action then)
    {
        if (isShow) ShowSkip();
        else then();
    }
}
