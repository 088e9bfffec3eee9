/*
 * Builds the table of templates from which blocks are composed. Small helpers make the rows: Plain
 * gives a bare template with the product None, and InColours, ByHits or a with expression then
 * sets the real product, hits and effects on a copy. The Block functions run only later, in
 * BlockTemplate.Compose, which hands them the finished template and the object that holds the
 * block's looks. Bomb rows come from BombTemplates.All and are spread over the colours where their
 * type has a match type; the others go in as they are.
 */
namespace GameLib.Puzzle;

/// <summary>Every product that can be on a board: its class, its behaviour, the hits it takes and how it breaks.</summary>
public static class BlockTemplates
{
    /// <summary>
    /// Effect names put a fixed 0 before the colour, so they keep two digits only while this stays
    /// below 10.
    /// </summary>
    private const int Colours = 6;

    /// <summary>
    /// The spreads are run to their end while the list is built, so the lazy iterators below do
    /// their work once.
    /// </summary>
    public static IReadOnlyList<BlockTemplate> All { get; } =
    [
        Filler<DummyBlock>(EBlockProductID.Dummy),
        Filler<PlaceHolderBlock>(EBlockProductID.PlaceHolder),
        Filler<ChildBlock>(EBlockProductID.Child),

        .. InColours(EBlockProductID.Norm1, static colour => new(EBlockProductID.None)
        {
            Block = (_, look) => new NormBlock
            {
                danceSoul = BoardArt.Part(look, "danceSoul", $"Soul_Type_{colour}"),
                timeEx = BoardArt.Part(look, "timeEx", "Mark_Time"),
            },
            Behaviour = static () => new NormBehaviour(),
            BreakFx = _ => $"Fx_Pzl_Blk_Explode_Match_0{colour}",
            OtherFx = ($"Fx_Pzl_Blk_Combine_0{colour}", $"Fx_Pzl_Blk_Explode_Bomb_0{colour}"),
        }),
        .. BombTemplates.All.SelectMany(static bomb => PuzzleUtil.HasMatchType(bomb.Type) ? InColours(bomb.Product, _ => bomb) : [bomb]),
        .. InColours(EBlockProductID.HalfCapsule1, static colour => Capsule(colour, 1)),
        .. InColours(EBlockProductID.WholeCapsule1, static colour => Capsule(colour, 2)),

        .. ByHits(EBlockProductID.Box1, 4, "Fx_Pzl_Box_Destroy_0{0}", Plain<StaticObstBlock, BoxBehaviour>()),
        .. ByHits(EBlockProductID.ButtonPot1, 2, "Fx_Pzl_ButtonPot_Destroy_0{0}", Plain<StaticObstBlock, ButtonPotBehaviour>()),
        .. ByHits(EBlockProductID.Macaron1, 3, "Fx_Pzl_Macaron_Destroy", Plain<DymObstBlock, MacaronBehaviour>()),
        .. ByHits(EBlockProductID.PopStar1, 3, "Fx_Pzl_PopStar_Destroy_0{0}", Plain<PopStarBlock>()),
        .. ByHits(EBlockProductID.Power1, 2, "Fx_Pzl_Power_Destroy_0{0}", Plain<PowerBlock>()),
        .. ByHits(EBlockProductID.Chain1, 3, "Fx_Pzl_Chain_Destroy_0{0}", Plain<BindBlock, ChainBehaviour>()),
        .. ByHits(EBlockProductID.Glass1, 4, "Fx_Pzl_Glass_Destroy_0{0}", Plain<FloorBlock, GlassBehaviour>()),
        .. Enumerable.Range(1, 4).Select(static hits => Balloon(family: 1, hits)),
        .. Enumerable.Range(1, 4).Select(static hits => Balloon(family: 2, hits)),

        Plain<DripperBlock>() with
        {
            Product = EBlockProductID.Dripper,
            HitPoints = 4,
            BreakFx = static left => $"Fx_Pzl_CoffeeDrip_0{left}",
            Middle = 0.25f,
        },
        Plain<CollectionBlock, JuicyBehaviour>() with { Product = EBlockProductID.Juicy1 },
        new(EBlockProductID.Giftbox)
        {
            Block = static (_, look) => new GiftboxBlock
            {
                lifeCountSpriteNumber = new SceneObject("Life", look) { LocalPosition = new(0, -0.19f, 0), LocalScale = new(0.6f) }
                    .Add<SpriteNumberRenderer>(),
                initLifeTurnCount = 10,
                genGiftBlockType = EBlockType.BombSquare,
                genGiftCount = 3,
            },
            BreakFx = static _ => "Fx_Pzl_Box_Destroy_01",
        },
        Plain<BrokenGiftboxBlock>() with { Product = EBlockProductID.BrokenGiftbox, BreakFx = static _ => "Fx_Pzl_Box_Destroy_01" },
        Impediment(EBlockProductID.Impediment1, "Fx_Pzl_Impediment1_Destroy"),
        Impediment(EBlockProductID.Impediment2, "Fx_Pzl_Impediment2_Destroy"),
        Trophy(EBlockProductID.Trophy1),
        Trophy(EBlockProductID.Trophy2),
        Plain<UnlitStageBlock>() with { Product = EBlockProductID.UnlitStage },
    ];

    /// <summary>
    /// The lambda reads the hits from the template it is given, not from the one made here. A later
    /// with that sets HitPoints to 4 therefore reaches initHP as 4; a captured value would stay at
    /// the default of 1.
    /// </summary>
    private static BlockTemplate Plain<TBlock>() where TBlock : BaseBlock, new() =>
        new(EBlockProductID.None) { Block = static (template, _) => new TBlock { initHP = template.HitPoints } };

    /// <summary>
    /// Behaviour is a factory, so each composed block gets an instance of its own.
    /// </summary>
    private static BlockTemplate Plain<TBlock, TBehaviour>()
        where TBlock : BaseBlock, new() where TBehaviour : BlockBehaviour, new() =>
        Plain<TBlock>() with { Behaviour = static () => new TBehaviour() };

    private static BlockTemplate Filler<TBlock>(EBlockProductID product) where TBlock : BaseBlock, new() =>
        Plain<TBlock>() with { Product = product, IsInvisible = true };

    /// <summary>
    /// Leaves the product at None for InColours to fill in. One hit makes the half capsule and two
    /// the whole one, both with the same behaviour. A whole capsule of colour 3 first breaks with
    /// Fx_Pzl_Capsule_Destroy_02_03, then with 01_03.
    /// </summary>
    private static BlockTemplate Capsule(int colour, int hits) => Plain<ShieldBlock, HalfCapsuleBehaviour>() with
    {
        HitPoints = hits,
        BreakFx = left => $"Fx_Pzl_Capsule_Destroy_0{left}_0{colour}",
    };

    /// <summary>
    /// The two families number their products differently: hits add 1 each in the first and 0x10
    /// each in the second. Three hits give Balloon1x1 + 2 or Balloon2x1 + 0x20. The last hit has
    /// one effect for both families; the earlier ones name the family.
    /// </summary>
    private static BlockTemplate Balloon(int family, int hits) =>
        new(family == 1 ? EBlockProductID.Balloon1x1 + hits - 1 : EBlockProductID.Balloon2x1 + (hits - 1) * 0x10)
        {
            Block = (template, look) => new BalloonBlock
            {
                initHP = template.HitPoints,
                rightRibbon = Tie(look, Cell.Right, $"Ribbon{family}_Right"),
                upRibbon = Tie(look, Cell.Up, $"Ribbon{family}_Up"),
            },
            HitPoints = hits,
            BreakFx = left => left == 1 ? "Fx_Pzl_Balloon_Destroy_01" : $"Fx_Pzl_Balloon{family}_Destroy_0{left}",
        };

    /// <summary>
    /// Ties go only up and right, so on a border between two such blocks just one of them has a
    /// tie.
    /// </summary>
    private static BlockTemplate Impediment(EBlockProductID product, string breakFx) => new(product)
    {
        Block = static (_, look) => new ImpedimentBlock
        {
            topChain = Tie(look, Cell.Up, "Impediment_Chain_Top"),
            rightChain = Tie(look, Cell.Right, "Impediment_Chain_Right"),
        },
        BreakFx = _ => breakFx,
    };

    /// <summary>
    /// These two pictures come on top of the usual look, and their names follow from the product,
    /// so a new trophy needs art under both.
    /// </summary>
    private static BlockTemplate Trophy(EBlockProductID product) => new(product)
    {
        Block = static (template, _) => new FigureBlock
        {
            smallSprite = BoardArt.Picture($"Block_{template.Product}_Small"),
            largeSprite = BoardArt.Picture($"Block_{template.Product}_Large"),
        },
    };

    /// <summary>Makes the ribbon or chain that ties a block to a neighbour. It lies on the border between the two cells, above both blocks.</summary>
    private static SceneObject Tie(SceneObject look, Cell side, string picture)
    {
        var tie = BoardArt.Part(look, picture, picture);
        // Half a cell from the block's middle towards the neighbour is the shared border.
        tie.LocalPosition = side.ToVector() * PzlBoardManager.halfCellSize;
        tie.Get<Sprite>()!.Order = 1;
        return tie;
    }

    /// <summary>
    /// Product is overwritten on each copy, so what make puts there does not matter. Copying a
    /// record keeps its real type, so a bomb's row is still a BombTemplate in every colour.
    /// </summary>
    private static IEnumerable<BlockTemplate> InColours(EBlockProductID first, Func<int, BlockTemplate> make)
    {
        // From one colour to the next both the colour and the variant grow by one.
        const int step = 0x1001;
        // Colour 1 is the first product itself; colour 3 is first + 0x2002.
        for (var colour = 1; colour <= Colours; colour++) yield return make(colour) with { Product = first + (colour - 1) * step };
    }

    /// <summary>Products that differ only in the number of hits they take, from one hit up.</summary>
    private static IEnumerable<BlockTemplate> ByHits(EBlockProductID first, int most, string breakFx, BlockTemplate template)
    {
        for (var hits = 1; hits <= most; hits++)
        {
            // The text is filled in when a hit breaks a look, with the hits then left: Box4 with 2
            // left gives Fx_Pzl_Box_Destroy_02. A name without {0}, such as the macaron's, is the
            // same for each hit.
            yield return template with
            {
                Product = first + hits - 1,
                HitPoints = hits,
                BreakFx = left => string.Format(System.Globalization.CultureInfo.InvariantCulture, breakFx, left),
            };
        }
    }
}
