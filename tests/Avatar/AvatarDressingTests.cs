/*
 * Puts clothes and held things on avatars and checks the outcome in the scene: which part fills a
 * slot, which meshes are visible and where their corners lie. Most tests create an avatar from the
 * record girl, change it with Wear or TakeOff and measure again, so they compare two states of the
 * same avatar. A mesh contains ranges for several shapes, and the rig's switches decide which of
 * them are drawn, so the measurements filter by switch before they look at corners. The last tests
 * use the asynchronous calls, which report through a callback that they are done.
 */
using System.Numerics;
using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

/// <summary>Dresses avatars in the clothes that ship.</summary>
public sealed class AvatarDressingTests : GameFixture
{
    private const int Hoodie = 20310040, Skirt = 20410040;

    /// <summary>
    /// The record names a jacket and a skin tone but no trousers, hair or shoes. Basic clothes fill
    /// what is left open, which is why Skirt is expected in the slot PANTS.
    /// </summary>
    private static readonly SAvatarInfo girl = new() { sex = "f", j = Hoodie, k = 1 };

    /// <summary>
    /// A solid counts as shown if its object is visible and at least one of its surfaces isn't
    /// Hidden. Skin under clothes can fail either condition.
    /// </summary>
    private static IEnumerable<Solid> Shown(MAvatar avatar)
    {
        var all = avatar.Object.AllBelow<Solid>();
        return all.Where(static solid => solid.Object.IsVisible && Array.Exists(solid.Surfaces, static surface => surface.Look != SurfaceLook.Hidden));
    }

    [Fact]
    public void ARecordSaysWhatIsWorn()
    {
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);

        Assert.Equal((Hoodie, Skirt, 20100060), (avatar.GetPartsInSlot(EAVATAR_PARTS.JACKET), avatar.GetPartsInSlot(EAVATAR_PARTS.PANTS), avatar.GetPartsInSlot(EAVATAR_PARTS.FACE)));
        // Skin below the clothes is hidden, and the only visible face is the worn one, in the skin tone of the record.
        var names = Shown(avatar).Select(static solid => solid.Object.Name).ToList();
        Assert.DoesNotContain("trunk", names);
        Assert.Equal("leg_0", Assert.Single(names, static name => name.StartsWith("leg", StringComparison.Ordinal)));
        var face = Assert.Single(Shown(avatar), static solid => solid.Object.Name == "face").Surfaces[0];
        Assert.Equal(("m_f_face_1", true, 5), (face.Name, face.UsesDetail, face.Columns));

        // With the slots empty, nothing covers the body any more, so its skin has to come back.
        avatar.TakeOffAll(true);
        Assert.Equal(0, avatar.GetPartsInSlot(EAVATAR_PARTS.FACE));
        Assert.Contains("trunk", Shown(avatar).Select(static solid => solid.Object.Name));
    }

    [Theory]
    [InlineData("idle_1")]
    [InlineData("dialog_idle")]
    public void NothingHeldPointsAtTheWaist(string pose)
    {
        const int microphone = 30900001;
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);
        avatar.Wear(microphone, false, null);
        avatar.Object.Add<BasicController>().Set();
        // The tested clip takes the place of idle_1, so the controller plays it without being told
        // about another pose.
        avatar.animator.Replace("idle_1", ResourcesLoader.GetAvatarAnimation<MotionClip>(pose));
        var (held, hips) = (avatar.Object.GetBelow<HandParts>()!.Object, avatar.GetAvatarBone("Bip01")!);
        // Sixteen steps of a quarter second look at four seconds of the motion, since the hand may
        // come too close at any moment of it.
        for (var time = 0f; time < 4; time += 0.25f)
        {
            World.Run(0.25f);
            // A fixed point of the held thing goes from its own space to the world and from there
            // to the space of the hips. It is far enough away if it lies more than 12 cm to either
            // side, or more than 17 cm up along the Y axis of the hips.
            var end = hips.ToLocal(Vector3.Transform(new Vector3(-0.04f, -0.034f, 0.085f), held.ToWorld));
            Assert.True(MathF.Abs(end.X) > 0.12f || end.Y > 0.17f, $"{end} after {time} s");
        }
    }

    [Fact]
    public void WhoeverStandsShowsTheFaceOfWhatIsHeld()
    {
        const int lightStick = 30900002;
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);
        avatar.Wear(lightStick, false, null);
        avatar.animator.Hold(ResourcesLoader.GetAvatarAnimation<MotionClip>("idle_1")!, 0);
        Frame();
        var (held, hips) = (avatar.Object.GetBelow<HandParts>()!.Object, avatar.GetAvatarBone("Bip01")!);
        // Way subtracts two points, so the position of the hand cancels out and a direction
        // remains. Both directions have a length of about 1, so a component of 0.6 means at most
        // about 53 degrees from that axis. The second check ignores the sign, as either side may
        // point along Z.
        Assert.InRange(Way(new(0.40f, -0.34f, 0.85f)).Y, 0.6f, 1);
        Assert.InRange(MathF.Abs(Way(new(-0.643f, -0.766f, 0)).Z), 0.6f, 1);

        Vector3 Way(Vector3 way) => hips.ToLocal(Vector3.Transform(way, held.ToWorld)) - hips.ToLocal(held.Position);
    }

    /// <param name="share">How far the motion has come.</param>
    [Theory]
    [InlineData("idle_1", 0, true)]
    [InlineData("street_sit", 0.5f, false)]
    [InlineData("ko", 0.1f, false)]
    [InlineData("ko_rest", 0.5f, false)]
    [InlineData("stage_crown", 0.05f, true)]
    [InlineData("stage_crown", 0.25f, false)]
    public void WhoeverSitsKneelsOrIsKnockedOutHoldsNothing(string pose, float share, bool isHeld)
    {
        const int lightStick = 30900002;
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);
        avatar.Wear(lightStick, false, null);
        var motion = ResourcesLoader.GetAvatarAnimation<MotionClip>(pose)!;
        // Length counts frames, so the division gives seconds: half of a clip with 60 frames at 30
        // per second is held at second 1.
        avatar.animator.Hold(motion, share * motion.Length / motion.FramesPerSecond);
        Frame();

        var held = avatar.Object.GetBelow<HandParts>()!.Object.AllBelow<Solid>();
        var rig = avatar.Object.GetBelow<Rig>()!;
        Assert.NotEmpty(held);
        // A range is drawn if it has no switch or if the rig has its value. All ranges must agree
        // with isHeld, so a thing that is put away may not keep a single range without a switch.
        Assert.All(held.SelectMany(static solid => solid.Mesh.Levels[0].Ranges), range => Assert.Equal(isHeld, range.Switch == BodySwitch.None || rig[range.Switch] == range.Value));
        Assert.Equal(isHeld, rig[BodySwitch.LeftHand] == (int)HandShape.Fist);
    }

    /// <summary>Compares the strap over the thinnest shirt and over the thickest coat.</summary>
    [Fact]
    public void AStrapIsWornInTheSizeOfTheClothesBelowIt()
    {
        const int guitar = 31100421, tee = 20300062, teddyCoat = 20300432;
        var avatar = MAvatar.CreateAvatar(girl with { j = tee }, "AVATAR", BundlePriority.Timed);
        avatar.Wear(guitar, false, null);
        // StrapFront measures only corners in ranges that the rig's Girth value picks at that
        // moment, so the result changes with the clothes although the mesh stays the same. Max
        // throws if no range matches.
        var thin = StrapFront();
        avatar.Wear(teddyCoat, false, null);
        // The strap has to move forward by 12 mm at least, or it would sink into the coat, and by
        // 5 cm at most, or it would float.
        Assert.InRange(StrapFront(), thin + 0.012f, thin + 0.05f);

        // How far the strap reaches to the front. The guitar itself hangs behind the dancer.
        float StrapFront() => Shown(avatar).Where(static solid => solid.Object.Parent?.Name == "Acc_Wing" || solid.Object.Parent?.Parent?.Name == "Acc_Wing")
            .SelectMany(static solid => solid.Mesh.Levels[0].Ranges
            .Where(range => range.Switch == BodySwitch.Girth && solid.Rig![range.Switch] == range.Value)
            .SelectMany(range => solid.Mesh.Levels[0].Indices.Skip(range.FirstIndex).Take(range.IndexCount)).Select(corner => solid.Mesh.Vertices[corner].Position.Z)).Max();
    }

    [Fact]
    public void HairLiesFlatUnderAHatAndStandsUpAgainWithoutOne()
    {
        const int buns = 20200204, beret = 30600431;
        var avatar = MAvatar.CreateAvatar(girl with { h = buns }, "AVATAR", BundlePriority.Timed);
        var high = Top();
        avatar.Wear(beret, false, null);
        // The hat has to press the hair down by 5 cm or more. The lower limit of 1.2 m makes sure
        // that there is still hair on the head.
        Assert.InRange(Top(), 1.2f, high - 0.05f);
        avatar.TakeOff(beret, false);
        // Exact equality is possible because the same ranges of the same mesh are drawn again, and
        // Top reads their stored corners.
        Assert.Equal(high, Top());

        float Top() => Shown(avatar).Where(static solid => solid.Surfaces[0].Look == SurfaceLook.Hair).SelectMany(static solid => solid.Mesh.Levels[0].Ranges
            .Where(range => range.Switch == BodySwitch.None || solid.Rig![range.Switch] == range.Value)
            .SelectMany(range => solid.Mesh.Levels[0].Indices.Skip(range.FirstIndex).Take(range.IndexCount)).Select(corner => solid.Mesh.Vertices[corner].Position.Y)).Max();
    }

    [Fact]
    public void HeadphonesGoOverAHood()
    {
        const int hood = 22000002, headphones = 30600411;
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);
        avatar.Wear([hood, headphones], false, null);
        // The two solids hang on different objects, so Top brings their corners into the space of
        // the avatar before it compares heights.
        var (band, cloth) = (Top($"parts_{headphones}"), Top("hood_up"));
        Assert.True(band > cloth, $"The band reaches {band} m, the hood {cloth} m.");

        // The highest point in the middle, between the ears.
        float Top(string name)
        {
            var solid = Shown(avatar).First(solid => solid.Object.Name == name || solid.Object.Parent?.Name == name);
            return solid.Mesh.Vertices.Select(vertex => avatar.Object.ToLocal(Vector3.Transform(vertex.Position, solid.Object.ToWorld)))
                .Where(static at => MathF.Abs(at.X) < 0.02f).Max(static at => at.Y);
        }
    }

    /// <summary>
    /// The studio that makes the small pictures of clothes has its own code for fitting hats to hair. If it differed from the game's, a hat
    /// could sit well in one of them and float in the other.
    /// </summary>
    [Theory]
    [InlineData(20200204, 30600431)]
    [InlineData(20200275, 30600002)]
    [InlineData(20200203, 30600411)]
    [InlineData(22000002, 30600301)]
    public void HairAndHatsFitEachOtherInTheGameAsInTheStudio(int head, int hat)
    {
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);
        avatar.Wear([head, hat], false, null);
        var dresser = new Dresser(ContentBuild.FindRoot());
        // The studio is given the hoodie explicitly, as the game's avatar has it from its record.
        // Both sides then wear the same things.
        var photographed = dresser.Dress(dresser.Complete([20310040, head, hat])).Select(static shot => shot.Piece).ToArray();
        foreach (var look in (SurfaceLook[])[SurfaceLook.Hair, SurfaceLook.Cloth])
        {
            var worn = Shown(avatar).Where(solid => solid.Surfaces[0].Look == look).SelectMany(solid => solid.Mesh.Levels[0].Ranges
                .Where(range => range.Switch == BodySwitch.None || solid.Rig![range.Switch] == range.Value)
                .SelectMany(range => solid.Mesh.Levels[0].Indices.Skip(range.FirstIndex).Take(range.IndexCount))
                .Select(corner => avatar.Object.ToLocal(Vector3.Transform(solid.Mesh.Vertices[corner].Position, solid.Object.ToWorld))));
            // Reach takes the maximum of each component by itself, so the width and the height may
            // come from different corners. It skips what lies at 1.1 m or below, which keeps lower
            // garments out, and throws if nothing lies above. The two results may differ by less
            // than 2 mm.
            Vector2 expected = Reach(photographed.Where(piece => piece.Look == look).SelectMany(static piece => piece.Triangles.Select(corner => piece.Vertices[corner].Place))), reach = Reach(worn);
            Assert.True((expected - reach).Length() < 0.002f, $"{look}: {reach} in place of {expected}");
        }

        // How far something reaches to the sides of the head, and how far up.
        static Vector2 Reach(IEnumerable<Vector3> places) => places.Where(static at => at.Y > 1.1f).Select(static at => new Vector2(MathF.Abs(at.X), at.Y)).Aggregate(Vector2.Max);
    }

    [Fact]
    public void ASetGoesWhenAPartOfItIsReplaced()
    {
        var avatar = MAvatar.CreateAvatar(new SAvatarInfo { sex = "f", t = AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE }, "AVATAR", BundlePriority.Timed);
        Assert.Equal(AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE, avatar.GetPartsInSlot(EAVATAR_PARTS.PANTS));
        avatar.Wear(Hoodie, false, null);
        // The set filled both places. Once the hoodie takes one of them the set is gone, and the
        // basic skirt covers the other.
        Assert.Equal((Hoodie, Skirt), (avatar.GetPartsInSlot(EAVATAR_PARTS.JACKET), avatar.GetPartsInSlot(EAVATAR_PARTS.PANTS)));
        Assert.False(avatar.IsWearing(AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE));
    }

    [Fact]
    public void TheGlitterOfTheFinestClothesGoesWithThem()
    {
        const int finest = 20300301;
        var avatar = MAvatar.CreateAvatar(girl with { j = finest }, "AVATAR", BundlePriority.Timed);
        // The object is looked up while the jacket is worn and kept, so the same one is checked
        // again after the change.
        var glitter = avatar.GetAvatarBone("Fx_Jacket")!.Find("Glitter")!;
        Assert.True(glitter.IsVisible);
        avatar.Wear(Hoodie, false, null);
        Assert.False(glitter.IsVisible);
    }

    [Fact]
    public void AnUnknownPartOrAMissingOneLeavesADressedAvatar()
    {
        var told = 0;
        var avatar = MAvatar.CreateAvatarAsync(girl with { h = 7 }, "MAIN_UI_AVATAR", BundlePriority.Timed, () => told++);
        Until(() => told == 1, "the avatar is dressed");
        // Hair that can't be found costs the whole outfit: the default set is worn, although the
        // record also names a hoodie.
        Assert.True(avatar.IsWearing(AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE));
        Assert.Equal(RenderLayers.Find("MAIN_UI_AVATAR"), avatar.Object.Get<DrawGroup>()!.Layers);

        AvatarDataTable.instance.tableAvatar.Add(new SAvatarParts { partsID = 8, parts = "j", assetID = "nowhere", partsName = "nothing" });
        // The table is handed to Use again after the row was added and before the avatar asks for
        // part 8. Here the part is known but its asset isn't there, and the basic hoodie takes the
        // slot.
        AvatarDataTable.Use(AvatarDataTable.instance);
        avatar.SetAvatarAsync(girl with { j = 8 }, "AVATAR", BundlePriority.Timed, () => told++);
        Until(() => told == 2, "the avatar is dressed again");
        Assert.Equal(Hoodie, avatar.GetPartsInSlot(EAVATAR_PARTS.JACKET));
    }

    [Fact]
    public void TheLastRecordCountsAndIsPutOnInOneFrame()
    {
        var avatar = MAvatar.CreateAvatar(girl, "AVATAR", BundlePriority.Timed);
        var log = new List<string>();
        avatar.SetAvatarAsync(girl with { t = AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE }, "AVATAR", BundlePriority.Timed, () => log.Add("set"));
        avatar.SetAvatarAsync(girl with { h = 20200275 }, "AVATAR", BundlePriority.Timed, () => log.Add("hair"));
        Until(() =>
        {
            // The condition is also a check: while the new outfit is on its way, the avatar must
            // not be seen without clothes.
            Assert.Contains("cloth", Shown(avatar).Select(static solid => solid.Object.Name));
            return log.Count > 0;
        }, "the outfit is there");
        // The extra frames give a late answer to the first request time to appear. Both callbacks
        // must have run once and in order, although only the second record is worn.
        for (var i = 0; i < 30; i++) Frame();
        Assert.Equal(["set", "hair"], log);
        Assert.False(avatar.IsWearing(AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE));
    }
}
