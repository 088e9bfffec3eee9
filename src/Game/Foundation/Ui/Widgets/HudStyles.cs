using System.Numerics;

namespace GameLib.Foundation;

public static class HudStyles
{
    public static readonly TextStyle Number = new(46) { Outline = 3, OutlineColour = Colour.Parse("#2A1163") };

    public static readonly TextStyle Caption = new(17) { Colour = Colour.Parse("#E4D6FF"), Outline = 1.5f, OutlineColour = Colour.Parse("#2A1163") };

    /// <summary>The style for the amount of a gain that pops up.</summary>
    public static readonly TextStyle Gain = new(44) { Colour = Colour.Parse("#FFE48A"), Outline = 4, OutlineColour = Colour.Parse("#7A1459") };

    /// <summary>For amounts that are nearly used up.</summary>
    public static readonly Vector4 Alarm = Colour.Parse("#FF5A6E");

    /// <summary>A number on one line, which shrinks when it doesn't fit.</summary>
    public static Label AddNumber(this IUi parent, TextStyle style, float width, float height, Anchor align = Anchor.Center)
    {
        var number = parent.AddLabel("", style, align).Size(width, height);
        (number.Wraps, number.MinSize) = (false, style.Size / 3);
        return number;
    }

    /// <summary>Sparks from the middle of a part, played by code or whenever its object is shown.</summary>
    public static Particles AddSparks(this IUi parent, ParticleRecipe recipe, bool playsOnShow = false) =>
        new SceneObject("Sparks", parent.Box.Object).Add(new Particles(recipe, FxArt.Picture(recipe.Texture)) { PlaysOnShow = playsOnShow });

    /// <summary>Plays a film each time the part is shown, and hides the part when it is over.</summary>
    public static void PassWith(this UiPart part, Timeline film) =>
        part.Object.Add(new TimelinePlayer { Timeline = film, PlaysOnShow = true }).OnStop(() => part.Object.IsShown = false);

    /// <summary>Makes a part swell for a moment and settle, such as a number that has changed.</summary>
    public static void Throb(this IUi part, float size = 1.35f, float seconds = 0.3f)
    {
        var o = part.Box.Object;
        o.CancelTweens();
        o.LocalScale = Vector3.One;
        o.ScaleTo(size, seconds).Ease(Ease.Punch).OnEnd(() => o.LocalScale = Vector3.One);
    }
}
