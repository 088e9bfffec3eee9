using System.Numerics;

namespace GameLib.Progression;

/// <summary>The walkway from stage to stage, on posts that stand on the ground. Its lights are bright as far as the player has come.</summary>
public sealed class GameStartStageLine : UiPart
{
    private const float Step = 25, WalkHeight = 28;

    /// <summary>Where the posts of a stage at height 0 touch the ground.</summary>
    private const float Ground = -176;

    /// <summary>How much the ground rises for each unit that a stage lies higher on the map, and so farther away.</summary>
    private const float Rise = 0.3f;

    private const float ShortestPost = 40;

    private const float PostWidth = 13, PostAside = 42;

    /// <summary>How far the lights of the walkway keep away from the middle of a stage, which is seen at a slant.</summary>
    private static readonly Vector2 clear = new(72, 34);

    private static readonly Vector4 dark = Colour.Parse("#C8BCF0"), shade = Colour.Parse("#0A042066"), post = Colour.Parse("#C8BCE8");

    private Vector4 lit;
    private Parts posts = null!, walks = null!, beads = null!;

    /// <summary>Removes everything, to begin with another chapter.</summary>
    /// <param name="colour">The colour of the lights as far as the player has come.</param>
    public void Init(Vector4 colour)
    {
        lit = colour;
        foreach (var parts in (ReadOnlySpan<Parts>)[posts, walks, beads]) parts.Clear();
    }

    /// <summary>Puts a stage on posts.</summary>
    public void Stand(Vector2 stage)
    {
        var foot = MathF.Min(Ground + Rise * stage.Y, stage.Y - ShortestPost);
        posts.Next("map_bead").Tint(shade).At(stage.X, foot).Size(150, 34);
        foreach (var side in (ReadOnlySpan<float>)[-PostAside, PostAside])
            posts.Next("map_post").Tint(post).At(stage.X + side, (stage.Y + foot) / 2).Size(PostWidth, stage.Y - foot);
    }

    public void Set(Vector2 from, Vector2 to, bool isReached)
    {
        var way = to - from;
        var length = way.Length();
        if (length == 0) return;
        var middle = (from + to) / 2;
        walks.Next("map_walk").Tint(isReached ? Vector4.Lerp(lit, Vector4.One, 0.6f) : dark).At(middle.X, middle.Y + 2).Size(length, WalkHeight)
            .Turn(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + (way.X < 0 ? 180 : 0));
        var margin = 1 / (way / length / clear).Length();
        var count = (int)((length - 2 * margin) / Step);
        for (var i = 0; i <= count; i++)
        {
            var place = from + way * ((margin + (length - 2 * margin) * (count == 0 ? 0.5f : i / (float)count)) / length);
            beads.Next("map_bead").Tint(isReached ? lit : dark).At(place.X, place.Y + 4).Size(isReached ? 26 : 14, isReached ? 18 : 10);
        }
    }

    protected override void Build() => (posts, walks, beads) = (this.AddPart(new Parts()).Fill(), this.AddPart(new Parts()).Fill(), this.AddPart(new Parts()).Fill());

    /// <summary>Pictures that are used again for the next chapter.</summary>
    private sealed class Parts : UiPart
    {
        private readonly List<Image> all = [];
        private int used;

        public void Clear()
        {
            used = 0;
            foreach (var image in all) image.Hidden();
        }

        public Image Next(string picture)
        {
            if (used == all.Count) all.Add(this.AddImage(picture).Untouchable());
            var next = all[used++].Shown(true);
            next.Picture = World.Single<Skin>().Picture(picture);
            return next;
        }
    }
}
