/*
 * Puts the picture features of the UI side by side: stretched panels, a moving pattern, gauges,
 * greying and fading. Compose lays everything out at once, and the steps then animate objects that
 * it has kept in local variables.
 */
namespace GameLib.Gallery.Scenes;

public sealed class ImagesScene : UiScene
{
    protected override void Compose()
    {
        var pattern = Canvas.AddPattern("sparkle").Fill().Opacity(0.15f);
        // The shift ends on a whole unit, so a pattern that repeats once per unit starts over
        // without a jump.
        pattern.Object.Vary(0, 1, 6, shift => pattern.Part = new Rect(shift, shift, 14, 8)).Loop();

        var row = Canvas.AddRow(20, Anchor.Center).Along(Edge.Top, 200, 20);
        row.AddImage("panel_popup").Size(120, 100);
        row.AddImage("panel_popup").Size(320, 180);
        row.AddImage("panel_tooltip").Size(200, 80);
        row.AddImage("panel_notice").Size(420, 60);

        var gauges = Canvas.AddColumn(18, Anchor.Left).Size(560, 240).At(-300, -60);
        var shares = new List<Image>();
        foreach (var colour in new[] { "pink", "cyan", "amber" })
        {
            var track = gauges.AddImage("gauge_track").Size(520, 30);
            shares.Add(track.AddImage("gauge_" + colour).Fill(3));
        }
        // Index 1 is the cyan gauge, by the order of the colours above.
        shares[1].From = FillFrom.Right;

        var skill = Canvas.AddImage("hud_skill_track").At(180, -60);
        shares.Add(skill.AddImage("hud_skill_gauge"));
        // The skill gauge was added last, so it must be set before anything else joins the list.
        shares[^1].From = FillFrom.Clockwise;
        var grey = Canvas.AddImage("hud_moves").At(400, -60);
        grey.Material = new Material();
        var faded = Canvas.AddBox().At(520, -200);
        faded.AddImage("star_on");
        faded.AddLabel("무리", 30);

        Step("gauges run full", () =>
        {
            // All gauges take the same 0.9, so the condition needs to look at the first only.
            foreach (var image in shares) image.Object.Vary(0, 1, 0.9f, share => image.Share = share);
        }, () => shares[0].Share == 1);
        Step("a picture turns grey", () => grey.Object.Vary(0, 1, 0.5f, share => grey.Material.Grey = share));
        Step("a group fades as one", () => faded.Group().FadeTo(0.3f, 0.5f), () => faded.Group().Opacity < 0.4f);
    }
}
