namespace GameLib.Pvp;

/// <summary>The last skills used by the player or against the player, on two lines.</summary>
public sealed class UIPuzzleBattleRoyalLog : UiPart
{
    private const int logCountLimit_ = 2;

    private readonly UIPuzzleBattleRoyalLogItem[] items = new UIPuzzleBattleRoyalLogItem[logCountLimit_];
    private readonly Queue<AttackLog> attackLogQueue_ = new();

    public void Show(AttackLog log)
    {
        attackLogQueue_.Enqueue(log);
        ShowNext();
    }

    public void OnExit()
    {
        attackLogQueue_.Clear();
        foreach (var item in items) item.Exit();
    }

    protected override void Build()
    {
        // The second line is indented, as it stands beside the skill's ring.
        for (var i = 0; i < items.Length; i++)
        {
            items[i] = this.AddBox("Line")
                .Along(Edge.Top, UIPuzzleBattleRoyalLogItem.Height, new Margins(i * 124, i * (UIPuzzleBattleRoyalLogItem.Height + 4), 0, 0))
                .AddPart(new UIPuzzleBattleRoyalLogItem()).Fill();
        }
    }

    private void ShowNext()
    {
        if (attackLogQueue_.Count == 0 || Array.Find(items, static item => !item.Object.IsShown) is not { } free) return;
        free.Enter(attackLogQueue_.Dequeue(), () =>
        {
            free.Exit();
            ShowNext();
        });
    }
}
