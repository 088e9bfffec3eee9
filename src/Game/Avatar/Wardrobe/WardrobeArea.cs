/*
 * Builds a round button that stores no selection of its own: Refresh asks the subclass for
 * IsSelected and HasNews and shows the matching images. A change made elsewhere is therefore seen
 * only after another Refresh.
 */
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>A round button that chooses what the list beside it shows.</summary>
public abstract class WardrobeArea : UiPart
{
    private Image off = null!, on = null!, notice = null!;

    public Button btnSelect { get; private set; } = null!;

    protected abstract Picture? Sign { get; }

    protected abstract bool IsSelected { get; }

    protected abstract bool HasNews { get; }

    public void Refresh()
    {
        var isOn = IsSelected;
        on.Shown(isOn);
        off.Shown(!isOn);
        notice.Shown(HasNews);
    }

    protected abstract void Select();

    /// <summary>Called when the player has looked at the new items.</summary>
    protected abstract void Confirm();

    protected override void Build()
    {
        btnSelect = this.Size(66, 66).AddButton().Fill().OnTap(() =>
        {
            // Tapping the selected button skips Select but still confirms its new items.
            if (!IsSelected) Select();
            Confirm();
            // Comes last, so that it reads what Select and Confirm have changed.
            Refresh();
        });
        off = btnSelect.AddImage("button_round").Untouchable().Fill();
        on = btnSelect.AddImage("button_round_primary").Untouchable().Fill();
        btnSelect.AddImage(Sign, "Sign").Untouchable().At(0, 3).Size(40, 40).KeepsShape = true;
        notice = btnSelect.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 2, 2).Size(24, 24).Hidden();
    }
}
