/*
 * Shows one remembered server as a card in the UIKnownServers list: Show fills the labels that
 * Build laid out, and the button hands the server stored last to the list's Choose.
 */
using System.Globalization;
using GameLib.Foundation;

namespace GameLib.App;

/// <summary>A server as the player remembers it: by its dancers, the address and the last visit.</summary>
public sealed class KnownServerRow(UIKnownServers list) : UiPart
{
    private Label nick = null!, visit = null!;

    public KnownServer? Server { get; private set; }

    public void Show(KnownServer shown)
    {
        Server = shown;
        // A server without nicknames gets one substitute text, so that the heading isn't blank.
        nick.Text = string.Join(", ", shown.Accounts.Nicks.DefaultIfEmpty(LanguageDataTable.GetUILanguage("known_servers_nobody")));
        var day = shown.LastVisit.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
        visit.Text = shown.Address.Length > 0 ? $"{day}  ·  {shown.Address}" : day;
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        nick = this.AddLabel("", Styles.Heading with { Size = 28 }, Anchor.Left).Along(Edge.Top, 44, new Margins(26, 8, 230, 0)).AsName();
        visit = this.AddLabel("", Styles.Small with { Size = 21 }, Anchor.Left).Along(Edge.Bottom, 34, new Margins(26, 0, 230, 10)).AsName();
        // Server is read at the tap, not when the button is built, so Show must have run by then.
        this.AddPrimary("known_servers_this").Named("This one").At(Anchor.Right, -14, 0).Size(200, 66).OnTap(() => list.Choose(Server!), rest: 30);
    }
}
