/*
 * Checks the avatar tables against the models, icons, names and blueprints in the built bundles.
 * Rows reads a list from a table in the game data, and Open keeps each bundle for the rest of the
 * test. The leg test is the most involved: Covered projects triangles onto the front view and uses
 * Holds to tell at which heights they hide the middle of a leg. It does so for trousers, shoes and
 * skin, then looks for heights that none of them covers.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using GameLib.AssetBuilder.Avatars;

namespace GameLib.Tests;

/// <summary>Goes over the avatars' clothes as they ship.</summary>
public class WardrobeTests
{
    private static readonly string folder = Path.Combine(AppContext.BaseDirectory, "bundles");

    /// <summary>The heights at which legs are checked, from the instep to the thigh, in metres.</summary>
    private static readonly float[] heights = [.. Enumerable.Range(0, 90).Select(static i => 0.06f + i * 0.005f)];

    /// <summary>
    /// Holds the bundles opened so far by name. The test runner makes a new instance for each test
    /// case, so nothing is shared between cases.
    /// </summary>
    private readonly Dictionary<string, Bundle> bundles = [];

    /// <summary>
    /// The parameter names are the keys of the JSON rows, matched with case, so renaming one would
    /// leave it unfilled.
    /// </summary>
    private sealed record Part(int partsID, string parts, string partsName, string assetID)
    {
        /// <summary>
        /// Rows without this key keep an empty string, so the search for a letter in it finds
        /// nothing instead of failing on null.
        /// </summary>
        [JsonPropertyName("set_parts")]
        public string Slots { get; init; } = "";
    }

    [Fact]
    public void EveryPartHasItsModelIconAndName()
    {
        var skeleton = Open("avatar_body").Load<RigSkeleton>("avatar")!;
        // ToString gives the same text for an index stored as a number or as a string.
        var names = Rows("language", "tableObjectLanguage").Select(row => row.GetProperty("index").ToString()).ToHashSet();
        var parts = Rows("avatar", "tableAvatar").Select(row => row.Deserialize<Part>()!).ToArray();
        Assert.NotEmpty(parts);
        var sewn = Wardrobe.All.Select(static part => part.Id).ToHashSet();
        // What remains are the ids found on one side only: {1, 2} against {2, 3} leaves 1 and 3. A
        // part without a table row fails just like a row without a part.
        sewn.SymmetricExceptWith(parts.Select(static part => part.partsID));
        Assert.Empty(sewn);
        foreach (var part in parts)
        {
            var id = part.partsID.ToString();
            Assert.Contains(id, names);
            Assert.NotNull(Open("img_parts_" + part.assetID).Load<Picture>(id));
            // Parts of this kind are only a texture laid on the avatar, so they have no meshes or
            // bones to check.
            if (part.parts == "c")
            {
                Assert.NotNull(Open(part.assetID).Load<Surface>(part.partsName)?.Texture);
                continue;
            }
            var model = Open(part.assetID).Load<Model>(part.partsName);
            Assert.NotNull(model);
            Assert.NotEmpty(model.Meshes);
            // Find gives a negative number for a bone the skeleton lacks, and a mesh bound to such
            // a bone could not follow the body.
            Assert.All(model.Meshes.SelectMany(mesh => mesh.Bones), bone => Assert.True(skeleton.Find(bone.Name) >= 0, $"{id} hangs on {bone.Name}"));
            // The coarsest form must not need more triangles than the finest.
            Assert.All(model.Meshes, mesh => Assert.True(mesh.Level(2).Indices.Length <= mesh.Level(0).Indices.Length));
        }
    }

    /// <summary>
    /// Clothes switch off the skin below them. That must never be more than they cover, neither in the finest form of the body nor in a
    /// coarser one.
    /// </summary>
    [Theory]
    [InlineData('m')]
    [InlineData('f')]
    public void NobodySeesThroughALegBetweenTrousersAndShoes(char sex)
    {
        // The order matters: the position of a name is also the slot number of that piece of skin
        // in the leg mesh.
        string[] sections = ["Leg_1_show", "Leg_2_show", "Leg_3_show", "Leg_4_show"];
        var leg = Open("avatar_body").Load<Model>("avatar_" + sex)!.Meshes.Single(static mesh => mesh.Name == "leg_0");
        var rows = Rows("avatar", "tableAvatar").Where(row => row.GetProperty("gender").GetString() == sex.ToString()).ToLookup(static row => row.GetProperty("parts").GetString());
        Assert.NotEmpty(rows["p"]);
        var gaps = new List<string>();
        for (var level = 0; level < 3; level++)
        {
            var skin = sections.Select((_, slot) => Covered([leg], level, slot)).ToArray();
            // Worked out once per level, because each pair of trousers is combined with all the
            // shoes.
            var shoes = rows["s"].Select(row => (Row: row, Covered: Worn(row))).ToArray();
            foreach (var trousers in rows["p"])
            {
                var cloth = Worn(trousers);
                foreach (var (shoe, upper) in shoes)
                {
                    // A piece of skin is left only if neither garment switches it off.
                    var seen = skin.Where((_, i) => !IsHidden(trousers, i) && !IsHidden(shoe, i)).ToArray();
                    // Suppose trousers end at 0.3, a shoe reaches 0.28 and the skin between is
                    // switched off by one of them. Then the heights 0.285 to 0.295 are open, and a
                    // player would look through the leg.
                    var open = Enumerable.Range(0, heights.Length).Where(i => !cloth[i] && !upper[i] && !seen.Any(section => section[i])).ToArray();
                    // Only the lowest and the highest open height are named, so covered heights
                    // may lie between them.
                    if (open.Length > 0) gaps.Add($"{trousers.GetProperty("partsID")} with {shoe.GetProperty("partsID")}, level {level}: open from {heights[open[0]]} to {heights[open[^1]]}");
                }
            }

            bool[] Worn(JsonElement row) => Covered(Open(row.GetProperty("assetID").GetString()!).Load<Model>(row.GetProperty("partsName").GetString()!)!.Meshes, level);
        }
        // Gaps are collected over all levels and pairs first, so one run names every bad
        // combination.
        Assert.True(gaps.Count == 0, string.Join(Environment.NewLine, gaps));

        bool IsHidden(JsonElement row, int section) => row.GetProperty(sections[section]).GetInt32() > 0;
    }

    [Fact]
    public void WhatIsSoldCanAlsoBeWon()
    {
        // Numbers from here up count as ways to win a part. One is enough: "1,12" passes, "1,2"
        // doesn't.
        const int firstPlace = 10;
        var sold = Rows("avatar", "tableAvatar").Where(static row => row.GetProperty("dpType").GetInt32() == 1).ToArray();
        Assert.NotEmpty(sold);
        Assert.All(sold, static row => Assert.Contains(row.GetProperty("obtainArea").GetString()!.Split(','), static way => int.Parse(way) >= firstPlace));
    }

    /// <summary>Only faces and what floats round a dancer have no blueprint.</summary>
    [Fact]
    public void WhatIsSoldCanAlsoBeSewn()
    {
        var blueprints = Rows("tailorshop", "tableBlueprintInfo").Select(static row => row.GetProperty("partsID").GetInt32());
        var sold = Rows("avatar", "tableAvatar").Where(static row =>
            row.GetProperty("dpType").GetInt32() == 1 && row.GetProperty("parts").GetString() is not (EEnumsAvatar.FACE or EEnumsAvatar.ACC_HTAIL or EEnumsAvatar.ACC_AMBIENT));
        // Blueprints for parts that aren't sold are no error, as only the sold ones are searched
        // for.
        Assert.Empty(sold.Select(static row => row.GetProperty("partsID").GetInt32()).Except(blueprints));
    }

    [Fact]
    public void EveryPortraitCanBeStacked()
    {
        var profiles = Open("img_profile");
        foreach (var part in Rows("avatar", "tableAvatar").Select(row => row.Deserialize<Part>()!))
        {
            // Faces have three pictures, some other kinds one, and "t" parts only if they also
            // take up slot h. The rest have no portrait to check.
            string[] pictures = part.parts switch
            {
                "f" => [$"{part.partsID}_0", $"{part.partsID}_1", $"{part.partsID}_2"],
                "h" or "u" => [part.partsID.ToString()],
                "t" when part.Slots.Contains('h') => [part.partsID.ToString()],
                _ => [],
            };
            // Layers of a portrait fit together only if they share one size, so all are measured
            // against the same picture.
            foreach (var name in pictures) Assert.Equal(profiles.Load<Picture>("10100059_0")!.Size, profiles.Load<Picture>(name)!.Size);
        }
    }

    /// <summary>For each height, whether the meshes cover the middle of the left leg, seen from the front.</summary>
    private static bool[] Covered(IEnumerable<ModelMesh> meshes, int level, int? slot = null)
    {
        // Starts out false everywhere and is only ever added to, so the meshes and ranges form a
        // union. Without a slot all ranges count.
        var covered = new bool[heights.Length];
        foreach (var mesh in meshes)
        {
            foreach (var range in mesh.Level(level).Ranges.Where(range => slot == null || range.Slot == slot))
            {
                // Indices are numbers of vertices, and three in a row make one triangle.
                foreach (var corners in mesh.Level(level).Indices.Skip(range.FirstIndex).Take(range.IndexCount).Select(i => mesh.Vertices[i].Position).Chunk(3))
                {
                    // Depth is ignored, which makes this a view from the front. The leg isn't
                    // upright, so the point moves sideways by Spread for its height.
                    for (var i = 0; i < heights.Length; i++)
                        covered[i] |= Holds(corners, new(0.055f + Physique.Spread(heights[i]), heights[i]));
                }
            }
        }
        return covered;
    }

    private static bool Holds(Vector3[] corners, Vector2 at)
    {
        // The three signs tell on which side of each edge the point lies. For corners (0,0),
        // (1,0), (0,1) and the point (0.25,0.25) they are 0.25, 0.5 and 0.25, so it is inside; for
        // (1,1) the second is -1 and the signs disagree.
        float a = Side(0, 1), b = Side(1, 2), c = Side(2, 0);
        // Both directions are accepted because triangles may be wound either way when seen from
        // the front. A point on an edge gives 0 and counts as inside, so neighbouring triangles
        // leave no seam.
        return a >= 0 && b >= 0 && c >= 0 || a <= 0 && b <= 0 && c <= 0;

        float Side(int from, int to) => (corners[to].X - corners[from].X) * (at.Y - corners[from].Y) - (corners[to].Y - corners[from].Y) * (at.X - corners[from].X);
    }

    private Bundle Open(string name) => bundles.TryGetValue(name, out var open) ? open : bundles[name] = Bundle.Open(Path.Combine(folder, name));

    /// <summary>
    /// Each call parses the table anew, and its document stays open so that the rows can still be
    /// read afterwards.
    /// </summary>
    private IEnumerable<JsonElement> Rows(string table, string list) =>
        JsonDocument.Parse(Open("game_data").Load<string>(table)!).RootElement.GetProperty(list).EnumerateArray();
}
