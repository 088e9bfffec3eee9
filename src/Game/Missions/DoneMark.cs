/*
 * Draws a tick and, to its right, the word for done in the same green; it holds no state, so its
 * owner decides when it shows.
 */
using GameLib.Foundation;

namespace GameLib.Missions;

/// <summary>A green tick with the word for done.</summary>
public sealed class DoneMark : UiPart
{
    private static readonly System.Numerics.Vector4 green = Colour.Parse("#9CFF60");

    protected override void Build()
    {
        this.AddImage("icon_check").Untouchable().At(Anchor.Left, 14, 0).Size(38, 38).Tint(green);
        this.AddLabel("", Styles.Heading with { Size = 24, Colour = green }).Fill(new Margins(48, 0, 4, 2)).Say("mission_done").MinSize = 14;
    }
}
