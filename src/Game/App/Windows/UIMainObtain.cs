namespace GameLib;

/// <summary>
/// Shows what the player has received. The server has granted it already; closing the window hands it to the player's own
/// records, whichever way it closes.
/// </summary>
public sealed class UIMainObtain : SharedWindow
{
    private const float rayTurnTime = 24;

    /// <summary>So many fit side by side.</summary>
    private const int Columns = 4;

    private readonly List<SObtain> obtains = [];
    private WindowFrame frame = null!;
    private GridLayout rewards = null!;
    private Action? obtainCallback_;

    public void SetObtain(int _gift_type, int _gift_value, Action? _callback = null) =>
        SetObtain([new SObtain(_gift_type, _gift_value, 0)], _callback);

    /// <param name="_obtains">The rewards; without any the callback runs at once.</param>
    /// <param name="_callback">Runs when the player has seen them.</param>
    public void SetObtain(List<SObtain> _obtains, Action? _callback = null)
    {
        if (!_obtains.Exists(static reward => reward.giftType != 0))
        {
            _callback?.Invoke();
            return;
        }
        // What still shows is the player's, and whoever waits for it goes on first.
        OnExit();
        obtains.AddRange(ObtainRows.Merge(_obtains));
        obtainCallback_ = _callback;
        ShowRows();
        Object.IsShown = true;
        frame.SpringOpen();
        SoundManager.PlayOneShot(ESOUND_EFFECT.reward_popup);
    }

    /// <summary>Closes it as its button does.</summary>
    public void OnExit()
    {
        if (!Object.IsShown) return;
        Object.IsShown = false;
        Apply();
        CommonUIInstance.instance.topMenu.Refresh();
        var then = obtainCallback_;
        obtainCallback_ = null;
        then?.Invoke();
    }

    public override void ForceExit()
    {
        obtainCallback_ = null;
        Apply();
        base.ForceExit();
    }

    protected override void Build()
    {
        this.AddBlocker();
        var rays = this.AddImage("rays").Untouchable().Size(1100, 1100).Opacity(0.35f).Object;
        rays.Vary(0, 360, rayTurnTime, angle => rays.Angle = angle).Loop();
        frame = this.AddWindow("UI_REWARD", 640, 410);
        var buttons = frame.AddButtonRow();
        rewards = frame.Content.AddGrid(270, 176, 14);
        buttons.AddPrimary("UI_CONFIRM").OnTap(() => frame.SpringClosed(OnExit));
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Apply()
    {
        var rows = obtains.ToArray();
        obtains.Clear();
        ANetManager.UpdateObtains(rows);
    }

    private void ShowRows()
    {
        rewards.Object.DestroyChildren();
        foreach (var reward in obtains)
        {
            EnumHelper.TryGetPresentLanguage(reward, out var name);
            rewards.AddPart(new RewardView()).Set(name, reward);
        }
        var (columns, lines) = (Math.Clamp(obtains.Count, 1, Columns), Math.Max(1, (obtains.Count + Columns - 1) / Columns));
        rewards.Size(columns * 284 - 14, lines * 190 - 14);
        frame.Size(Math.Max(560, 84 + columns * 284), 224 + lines * 190);
    }
}
