using System.Numerics;

GameWindow.Run(new WindowSettings { Title = "Encore" }, _ =>
{
    new SceneObject("Camera").Add(new Camera { Background = Colour.Parse("#1B1238") });
    var title = new SceneObject("Title").Add<WorldText>();
    (title.Layout.Text, title.Layout.Size, title.Layout.Outline, title.Layout.OutlineColour) = ("ENCORE", 120, 6, Colour.Parse("#FF5FA2"));
    title.Object.ScaleTo(new Vector3(1.05f), 0.5f).Ease(Ease.InOutSine).PingPong();
});
