using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

public sealed class UIEventPuzzleObtain : Dialog
{
    private UIEventPuzzleObtainUnit item = null!;
    private Action? then;

    public Button btnObtain { get; private set; } = null!;

    /// <param name="_obtains">The reward; an empty one is passed over.</param>
    /// <param name="_is_first_tack">Whether it is given only once.</param>
    /// <param name="_callback">Runs when the player has taken it.</param>
    public void Set(SObtain _obtains, bool _is_first_tack, Action? _callback = null)
    {
        if (_obtains.giftType == 0)
        {
            _callback?.Invoke();
            return;
        }
        then = _callback;
        item.Set(_obtains, _is_first_tack);
        Open();
        SoundManager.PlayOneShot(ESOUND_EFFECT.reward_popup);
    }

    protected override void Build()
    {
        var frame = AddFrame("UI_REWARD", 560, 410);
        item = frame.Content.AddPart(new UIEventPuzzleObtainUnit());
        btnObtain = frame.AddButtonRow().AddPrimary("UI_CONFIRM").OnTap(Close);
    }

    protected override void Closed()
    {
        var next = then;
        then = null;
        next?.Invoke();
    }
}
