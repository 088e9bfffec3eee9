using GameLib.Foundation;

namespace GameLib.App;

/// <summary>Asks a player whom this server doesn't know whether it is one of the servers they know, at a new address.</summary>
public sealed class UIKnownServers : UiPart
{
    private const float RowHeight = 92;

    private WindowFrame window = null!;
    private ListView<KnownServerRow> rows = null!;
    private IReadOnlyList<KnownServer> servers = [];
    private Action<KnownServer>? familiar;
    private Action? strange;

    /// <param name="known">The servers to choose from.</param>
    /// <param name="chosen">Called with the known server that this is.</param>
    /// <param name="none">Called when it is none of them.</param>
    public void Ask(IReadOnlyList<KnownServer> known, Action<KnownServer> chosen, Action none)
    {
        (servers, familiar, strange) = (known, chosen, none);
        Object.IsShown = true;
        rows.Count = servers.Count;
        window.SpringOpen();
    }

    internal void Choose(KnownServer server)
    {
        Object.IsShown = false;
        familiar?.Invoke(server);
    }

    protected override void Build()
    {
        this.AddBlocker();
        window = this.AddWindow("known_servers", 800, 600);
        window.AddLabel("", Styles.Body with { Size = 24 }).Along(Edge.Top, 84, new Margins(40, 66, 40, 0)).Say("known_servers_explain");
        rows = window.AddList(
            RowHeight, parent => parent.AddPart(new KnownServerRow(this)), (row, at) => row.Show(servers[at]),
            spacing: 8, padding: new Margins(6, 6, 16, 6)).Fill(new Margins(34, 158, 34, 122));
        rows.View.AddScrollBar();
        window.AddSecondary("known_servers_none").Named("None").At(Anchor.Bottom, 0, 28).Size(360, 78).OnTap(() =>
        {
            Object.IsShown = false;
            strange?.Invoke();
        });
    }
}
