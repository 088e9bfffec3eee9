/*
 * Builds the padlock for a gated place, with the opening level taken from the gate and put into a
 * translated text.
 */
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.App;

internal static class GateLocks
{
    /// <summary>Adds a padlock, and below it the level that opens the place.</summary>
    public static Image AddLock(this IUi parent, MenuGate gate)
    {
        var padlock = parent.AddImage("icon_lock").Untouchable().Size(64, 64);
        // The sign hangs on the padlock, so the returned image carries both.
        var sign = padlock.AddImage("hud_title").Untouchable().At(Anchor.Bottom, 0, -30).Size(84, 33).Tint(Colour.Parse("#A07CFF"));
        sign.AddLabel(
            LanguageDataTable.GetSystemLanguage("SYS_TEXT_LEVEL_INFO").With(gate.OpensAt),
            Styles.Small with { Size = 18, Colour = Colour.White }).Fill(new Margins(8, 0, 8, 2));
        return padlock;
    }
}
