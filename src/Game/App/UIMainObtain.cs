/*
 * Shows a row of rewards in a popup and lets the caller go on once it is closed. SetObtain fills
 * the row, keeps the callback and opens the frame; the button and the escape key both end in
 * OnExit, which hides the popup and runs the callback. ForceExit drops the callback instead.
 */
namespace GameLib;

/// <summary>Shows what has been won. Handing it to the player comes with the server that grants it.</summary>
public sealed class UIMainObtain : SharedWindow
{
    private const float rayTurnTime = 24;

    private WindowFrame frame = null!;
    private StackLayout rewards = null!;
    private Action? obtainCallback_;

    /// <param name="_obtains">The rewards; without any the callback runs at once.</param>
    /// <param name="_callback">Runs when the player has seen them.</param>
    public void SetObtain(List<SObtain> _obtains, Action? _callback = null)
    {
        // A gift type of 0 marks an empty entry, so a list of nothing else counts as empty.
        if (!_obtains.Exists(static reward => reward.giftType != 0))
        {
            _callback?.Invoke();
            return;
        }
        obtainCallback_ = _callback;
        rewards.Object.DestroyChildren();
        foreach (var reward in _obtains.Where(static reward => reward.giftType != 0))
        {
            EnumHelper.TryGetPresentLanguage(reward, out var name);
            rewards.AddPart(new RewardView()).Set(name, reward);
        }
        // One reward needs 410 and gets the minimum of 560; two get 700, three 990.
        frame.Width(Math.Max(560, 120 + rewards.Object.Children.Count * 290));
        Object.IsShown = true;
        frame.SpringOpen();
        SoundManager.PlayOneShot(ESOUND_EFFECT.reward_popup);
    }

    /// <summary>Closes it as its button does.</summary>
    public void OnExit()
    {
        // Escape may close the popup while the button's closing animation still runs. The second
        // call then stops here.
        if (!Object.IsShown) return;
        Object.IsShown = false;
        // Cleared before it runs, so that a callback which opens the popup again keeps its new
        // one.
        var then = obtainCallback_;
        obtainCallback_ = null;
        then?.Invoke();
    }

    public override void ForceExit()
    {
        obtainCallback_ = null;
        base.ForceExit();
    }

    protected override void Build()
    {
        this.AddBlocker();
        var rays = this.AddImage("rays").Untouchable().Size(1100, 1100).Opacity(0.35f).Object;
        // A full turn ends at the angle where it began, so the loop shows no jump.
        rays.Vary(0, 360, rayTurnTime, angle => rays.Angle = angle).Loop();
        frame = this.AddWindow("UI_REWARD", 640, 410);
        var buttons = frame.AddButtonRow();
        rewards = frame.Content.AddRow(20, Anchor.Center).Fill();
        buttons.AddPrimary("UI_CONFIRM").OnTap(() => frame.SpringClosed(OnExit));
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
