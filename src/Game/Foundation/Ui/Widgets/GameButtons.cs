using GameLib.Puzzle;
using R3;

namespace GameLib.Foundation;

/// <summary>The game's buttons. Their texts are keys of the interface's texts, or texts as they stand.</summary>
public static class GameButtons
{
    /// <summary>For how many frames a button that opens and closes something ignores further taps. A double click would close it again otherwise.</summary>
    public const int RestAfterToggle = 20;

    /// <summary>For how many frames a button ignores further taps after one.</summary>
    private const int RestAfterTap = 10;

    /// <summary>A button for the choice that the player most likely wants.</summary>
    public static Button AddPrimary(this IUi parent, string text) => parent.AddWide("button_primary", text);

    /// <summary>A button for the alternative, such as cancelling.</summary>
    public static Button AddSecondary(this IUi parent, string text) => parent.AddWide("button_secondary", text);

    /// <summary>A button for something that costs: it shows the currency's picture and the price.</summary>
    public static Button AddPriceButton(this IUi parent, Picture? currency, string price) =>
        parent.AddWide("button_buy", price).WithIcon(currency);

    /// <summary>A round button with a sign, such as "home" or "settings".</summary>
    public static Button AddIconButton(this IUi parent, string sign, bool isPrimary = false)
    {
        var button = parent.AddButton(isPrimary ? "button_round_primary" : "button_round");
        button.AddImage("icon_" + sign).Fill(new Rect(0.18f, 0.21f, 0.64f, 0.64f)).Untouchable();
        return button;
    }

    public static Button AddCloseButton(this IUi parent)
    {
        var cross = parent.AddButton("button_close").At(Anchor.TopRight, 12, 12);
        cross.Surprise = UiInput.LongSurprise;
        return cross;
    }

    /// <summary>A picture to the left of the text, in place of the one before.</summary>
    public static Button WithIcon(this Button button, Picture? icon)
    {
        const float size = 44, margin = 28;
        if (button.Box.Object.Find("Icon")?.Get<Image>() is not { } image)
        {
            image = button.AddImage(null, "Icon").At(Anchor.Left, margin, 3).Size(size, size).Untouchable();
            image.KeepsShape = true;
            button.Label?.Fill(new Margins(margin + size, 4, margin / 2, 10));
        }
        image.Picture = icon;
        return button;
    }

    /// <summary>Runs an action with a sound on a tap, then ignores further taps for a moment.</summary>
    /// <param name="button">The button.</param>
    /// <param name="action">The button's action.</param>
    /// <param name="sound">The sound of a tap; null where the action has a sound of its own.</param>
    /// <param name="rest">How many frames it ignores further taps.</param>
    public static Button OnTap(this Button button, Action action, ESOUND_EFFECT? sound = ESOUND_EFFECT.button_Over, int rest = RestAfterTap)
    {
        button.Clicks.ThrottleFirstFrame(rest, button.World.Frames).Subscribe((action, sound), static (_, tap) =>
        {
            if (tap.sound is { } heard) SoundManager.PlayOneShot(heard);
            tap.action();
        });
        return button;
    }

    /// <summary>Adds a list of choices, with the sound of a click when the player opens it or makes another choice.</summary>
    public static Dropdown AddChoices(this IUi parent, params IReadOnlyList<string> choices)
    {
        var list = parent.AddDropdown(choices).OnChoose(Click);
        list.Face.OnClick(Click);
        return list;

        static void Click() => SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
    }

    /// <summary>A button that opens and closes the switches for the sound.</summary>
    public static (Button Opener, UiBox Panel) AddSettings(this IUi parent, Anchor side)
    {
        UiBox panel = null!;
        var opener = parent.AddIconButton("settings").At(side).Size(66, 66).OnTap(() => panel.Shown(!panel.Object.IsShown), rest: RestAfterToggle);
        panel = parent.AddImage("panel_card").Named("Settings").At(Anchor.Left, -184, 0).Size(172, 92).Hidden().Box;
        panel.AddPart(new MainUIOption()).Fill();
        panel.Object.Add(new GoesWithTouch(opener));
        return (opener, panel);
    }

    private static Button AddWide(this IUi parent, string picture, string text)
    {
        var button = parent.AddButton(picture, " ", Styles.Button).Size(230, 80);
        button.Label!.Say(text);
        return button;
    }
}
