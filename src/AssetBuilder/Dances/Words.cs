/*
 * Turns the words of a choreography into the poses that they stand for. Four dictionaries hold the
 * vocabulary of arms, feet, hips and angles, filled once when the type is initialised. Hips and
 * Angles take a whole cell, which Sum splits into words with shares, and add up the entries found;
 * Feet and Arm take a single word. Lookups are exact and case-sensitive, and an unknown word
 * throws instead of falling back to a neutral pose. Feet does more than look up: it derives
 * mirrored words and pushes the shoes apart.
 */
using System.Globalization;
using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Dances.Arm;

namespace GameLib.AssetBuilder.Dances;

/// <summary>The choreographer's words, of which the tables of dances are made.</summary>
internal static class Words
{
    /// <summary>
    /// Static fields are initialised in the order in which they are written, so these vectors and
    /// the three below must stay above Arms; placed after it, they would still be zero while the
    /// table is filled. In the entries x grows outwards from the body, y upwards and z forwards,
    /// which is why inward is -x and no entry names a left or right arm. Both serve as palm
    /// directions, the last vector of an entry.
    /// </summary>
    private static readonly Vector3 front = new(0, 0, 1), inward = new(-1, 0, 0);
    /// <summary>
    /// Elbow directions, the second vector of an entry. They are not scaled to a length of 1:
    /// outAndBack, for example, is about 1.23 long, so code that needs a unit vector has to
    /// normalise it first.
    /// </summary>
    private static readonly Vector3 outAndBack = new(1, -0.15f, -0.7f), outAndDown = new(1, -0.8f, -0.1f), outAndUp = new(1, 0.6f, -0.1f);

    /// <summary>Hand, elbow, finger tips, palm: see <see cref="Arm"/>.</summary>
    public static readonly Dictionary<string, Arm> Arms = new()
    {
        ["down"] = new(new(0.27f, -0.93f, 0.14f), new(0.6f, 0, -1), new(0.02f, -1, 0.16f), new(-1, 0, 0.1f)),
        ["loose"] = new(new(0.33f, -0.88f, 0.20f), new(0.6f, 0, -1), new(0.15f, -0.9f, 0.3f), new(-0.8f, -0.4f, 0.2f)),
        ["ready"] = new(new(0.26f, -0.42f, 0.50f), outAndBack, new(-0.1f, 0.45f, 1), inward, HandShape.Fist),
        ["pumpBack"] = new(new(0.34f, -0.60f, -0.18f), new(0.6f, 0.2f, -1), new(0, -0.35f, 1), inward, HandShape.Fist),
        ["pumpFront"] = new(new(0.12f, -0.26f, 0.60f), new(0.7f, -0.8f, 0), new(-0.15f, 0.9f, 0.35f), new(-1, 0, -0.2f), HandShape.Fist),
        ["hip"] = OnHips(new(0.146f, 0.700f, 0.035f), new(1, 0.12f, -0.28f), new(-0.6f, -0.5f, 0.6f), new(-1, -0.1f, -0.3f), HandShape.Fist),
        ["clap"] = OnChest(new(0.019f, 0.944f, 0.234f), new(1, -0.7f, 0), new(0, 0.85f, 0.45f), inward, HandShape.Open),
        ["open"] = new(new(0.50f, 0.02f, 0.58f), new(1, -0.8f, 0), new(0.35f, 0.9f, 0.3f), new(-0.6f, 0.1f, 0.8f), HandShape.Open),
        ["clapUp"] = new(new(0.62f, 0.62f, 0.30f), new(1, -0.5f, 0), new(0.05f, 1, 0.1f), new(-0.5f, 0, 1), HandShape.Open),
        ["up"] = new(new(0.66f, 0.76f, 0.08f), new(1, -0.3f, 0), new(0.28f, 1, 0), front, HandShape.Open),
        ["fistUp"] = new(new(0.60f, 0.80f, 0.10f), new(1, -0.2f, 0), new(0.2f, 1, 0), new(-0.2f, 0, 1), HandShape.Fist),
        ["pointUp"] = new(new(0.74f, 0.68f, 0.10f), new(1, -0.3f, 0), new(0.75f, 1, 0.05f), new(-0.3f, 0, 1), HandShape.Point),
        ["pointOut"] = new(new(0.95f, 0.26f, 0.12f), outAndDown, new(1, 0.28f, 0.1f), new(0, -1, 0.4f), HandShape.Point),
        ["pointDown"] = new(new(0.62f, -0.66f, 0.36f), new(0.6f, 0.3f, -1), new(0.7f, -0.7f, 0.3f), new(-0.5f, -0.4f, 0.5f), HandShape.Point),
        ["pointAside"] = new(new(0.82f, -0.50f, 0.24f), new(0.6f, 0.3f, -1), new(0.9f, -0.6f, 0.2f), new(-0.5f, -0.4f, 0.5f), HandShape.Point),
        ["oneUp"] = new(new(0.56f, 0.16f, 0.52f), new(1, -1, 0), new(0.05f, 1, 0.25f), new(-1, 0, 0.2f), HandShape.Point),
        ["peace"] = new(new(0.30f, 0.34f, 0.42f), new(1, -1, 0), new(0.10f, 1, 0.1f), front, HandShape.Peace),
        ["peaceOut"] = new(new(0.72f, 0.30f, 0.46f), new(1, -1, 0), new(0.35f, 1, 0.2f), front, HandShape.Peace),
        ["side"] = new(new(0.98f, 0.02f, 0.10f), outAndDown, new(1, 0.12f, 0.1f), new(0, -1, 0.2f), HandShape.Open),
        ["waveHigh"] = new(new(0.88f, 0.40f, 0.14f), new(0.6f, 1, 0), new(0.9f, -0.35f, 0.1f), new(-0.2f, -1, 0.2f)),
        ["waveLow"] = new(new(0.90f, -0.30f, 0.14f), new(0.5f, -1, -0.2f), new(0.8f, 0.75f, 0.1f), new(0.5f, -0.8f, 0.4f), HandShape.Open),
        ["across"] = new(new(-0.34f, -0.22f, 0.66f), new(1, -0.3f, 0.2f), new(-1, 0.15f, 0.25f), new(-0.1f, -0.3f, -1), HandShape.Open),
        ["bentUp"] = new(new(0.60f, 0.36f, 0.20f), new(0.8f, -1, -0.1f), new(0.05f, 1, 0.1f), new(-0.3f, 0, 1), HandShape.Open),
        ["bentDown"] = new(new(0.62f, -0.42f, 0.16f), new(0.8f, 1, -0.2f), new(0.1f, -1, 0.1f), new(-0.7f, 0, -0.8f), HandShape.Open),
        ["heart"] = OnChest(new(0.060f, 0.938f, 0.212f), new(0.6f, -1, 0), new(0.16f, 1, 0.05f), new(-1, 0.16f, 0.1f), HandShape.Heart),
        ["heartWide"] = new(new(0.74f, 0.34f, 0.40f), new(1, -0.4f, 0), new(-0.2f, 1, 0.2f), new(-1, 0, 0.2f), HandShape.Open),
        ["cheek"] = OnHead(new(0.110f, 1.064f, 0.090f), new(1, -1, 0.1f), new(0.12f, 1, 0), new(-0.8f, 0.1f, -0.5f)),
        ["plead"] = OnChest(new(0.019f, 0.993f, 0.178f), new(1, -1, 0), new(0, 1, 0.12f), inward),
        ["pleadUp"] = OnChest(new(0.019f, 1.036f, 0.196f), new(1, -1, 0), new(0, 1, 0.12f), inward),
        ["chin"] = OnHead(new(0.035f, 1.045f, 0.140f), new(1, -1, 0), new(-0.35f, 1, -0.1f), new(-0.5f, 0, -0.8f), HandShape.Fist),
        ["lap"] = new(new(-0.10f, -0.78f, 0.44f), new(1, 0, -0.4f), new(-0.25f, -0.02f, 1), new(0, -1, -0.1f), HandShape.Open),
        ["swingBack"] = new(new(0.70f, -0.66f, -0.10f), new(0.6f, 0, -1), new(0.5f, -0.8f, -0.2f), new(-0.9f, -0.3f, -0.5f), HandShape.Open),

        // Swimming, mowing, fishing and other nonsense.
        ["crawlUp"] = new(new(0.48f, 0.72f, 0.34f), outAndUp, new(-0.1f, 0.7f, 0.7f), new(0, -0.7f, 0.7f)),
        ["crawlFront"] = new(new(0.12f, 0.10f, 0.95f), new(1, 0.2f, 0), new(-0.1f, -0.2f, 1), new(0, -1, -0.1f)),
        ["crawlBack"] = new(new(0.42f, -0.74f, -0.32f), new(0.8f, 0.5f, -1), new(0.1f, -0.9f, -0.4f), new(0, -0.3f, -1)),
        ["draw"] = OnHead(new(0.105f, 1.075f, 0.115f), new(1, 0.3f, -0.3f), new(-0.9f, 0.1f, 0.35f), new(0.1f, 0, -1), HandShape.Fist),
        ["nose"] = OnHead(new(0.015f, 1.090f, 0.150f), new(1, -0.6f, 0.1f), new(-0.45f, 0.8f, -0.2f), new(-0.5f, 0, -0.85f), HandShape.Fist),
        ["ear"] = OnHead(new(0.195f, 1.145f, 0.050f), new(1, 0.15f, -0.1f), new(-0.1f, 1, -0.1f), new(-1, 0, 0)),
        ["sprinkle"] = new(new(0.55f, 0.06f, 0.82f), outAndDown, new(0.4f, 0.1f, 1), new(-0.5f, -0.8f, 0.2f), HandShape.Open),
        ["sprinkleIn"] = new(new(-0.30f, 0.06f, 0.90f), outAndDown, new(-0.4f, 0.1f, 1), new(-0.5f, -0.8f, 0.2f), HandShape.Open),
        ["reel"] = new(new(0.06f, -0.30f, 0.56f), outAndBack, new(-0.9f, 0, 0.4f), new(0, -0.4f, -1), HandShape.Fist),
        ["reelUp"] = new(new(0.06f, -0.08f, 0.62f), outAndBack, new(-0.9f, 0.2f, 0.4f), new(0, -0.4f, -1), HandShape.Fist),
        ["wing"] = OnChest(new(0.125f, 0.800f, 0.070f), new(1, 0, -0.3f), new(-0.7f, 0.2f, 0.5f), new(-0.2f, -1, 0), HandShape.Fist),
        ["wingUp"] = OnChest(new(0.120f, 0.865f, 0.075f), new(1, 0.3f, 0), new(-0.7f, -0.3f, 0.5f), new(-0.2f, -1, 0), HandShape.Fist),
        ["strum"] = OnHips(new(0.041f, 0.737f, 0.164f), new(1, 0.2f, -0.4f), new(-0.7f, -0.4f, 0.5f), new(-0.3f, -0.2f, -1), HandShape.Fist),
        ["strumDown"] = OnHips(new(0.102f, 0.667f, 0.145f), new(1, 0.2f, -0.4f), new(-0.4f, -0.8f, 0.4f), new(-0.3f, -0.2f, -1), HandShape.Fist),
        ["fret"] = new(new(0.78f, -0.06f, 0.42f), outAndDown, new(0.2f, 0.7f, 0.5f), new(-0.5f, 0, -0.8f), HandShape.Fist),
        ["scratch"] = new(new(0.10f, -0.40f, 0.66f), outAndBack, new(-0.1f, -0.1f, 1), new(0, -1, 0), HandShape.Open),
        ["scratchOut"] = new(new(0.42f, -0.40f, 0.58f), outAndBack, new(0.2f, -0.1f, 1), new(0, -1, 0), HandShape.Open),
        ["muscle"] = new(new(0.68f, 0.34f, 0.12f), new(1, -0.35f, 0), new(-0.3f, 0.9f, 0.1f), new(-0.7f, -0.2f, -0.6f), HandShape.Fist),
        ["salute"] = OnHead(new(0.165f, 1.165f, 0.145f), new(1, -0.1f, 0), new(-0.75f, 0.5f, 0.1f), new(-0.4f, -0.7f, 0.4f), HandShape.Open),
        ["kiss"] = OnHead(new(0.032f, 1.030f, 0.150f), new(1, -0.9f, 0), new(-0.25f, 1, -0.15f), new(-0.15f, -0.1f, -1)),
        ["blow"] = new(new(0.16f, 0.24f, 0.86f), new(1, -0.9f, 0), new(0.2f, 0.35f, 1), new(0, 1, 0.2f), HandShape.Open),
        ["hello"] = new(new(0.66f, 0.56f, 0.36f), new(1, -0.6f, 0), new(0.55f, 1, 0), front, HandShape.Open),
        ["helloIn"] = new(new(0.60f, 0.58f, 0.42f), new(1, -0.6f, 0), new(-0.20f, 1, 0), front, HandShape.Open),
        ["belly"] = OnChest(new(0.068f, 0.790f, 0.125f), new(1, -0.2f, -0.1f), new(-0.9f, -0.2f, 0.1f), new(0, 0, -1)),
        ["behind"] = OnChest(new(0.068f, 0.780f, -0.130f), new(1, -1, -0.2f), new(-1, 0.1f, -0.1f), new(0, 0, -1)),
        ["chest"] = OnChest(new(0.005f, 0.866f, 0.128f), new(1, -0.2f, -0.1f), new(-0.85f, 0.3f, 0.1f), new(0, 0, -1)),
        ["eyes"] = OnHead(new(0.058f, 1.125f, 0.145f), new(1, -0.7f, 0.1f), new(-0.05f, 1, 0), new(-0.25f, 0, -1)),
        ["robotUp"] = new(new(0.50f, 0.34f, 0.36f), new(1, 0, 0), new(0, 1, 0), new(-1, 0, 0), HandShape.Open),
        ["robotFront"] = new(new(0.30f, -0.34f, 0.62f), new(0.2f, -1, -0.3f), new(0, 0, 1), new(-1, 0, 0), HandShape.Open),
        ["robotDown"] = new(new(0.56f, -0.46f, 0.10f), new(1, 0, 0), new(0, -1, 0), new(-1, 0, 0), HandShape.Open),
        ["shrug"] = new(new(0.62f, -0.24f, 0.40f), new(0.4f, -1, -0.3f), new(0.9f, 0.1f, 0.4f), new(0, 1, 0.3f), HandShape.Open),
        ["towelOut"] = new(new(0.50f, -0.62f, 0.34f), new(0.8f, 0, -1), new(0.3f, -0.9f, 0.3f), new(-0.8f, 0, 0.2f), HandShape.Fist),
        ["towelIn"] = new(new(-0.30f, -0.66f, 0.46f), new(1, 0, -0.3f), new(-0.4f, -0.9f, 0.3f), new(-0.5f, 0, -0.7f), HandShape.Fist),
        ["towelBack"] = new(new(0.10f, -0.74f, -0.34f), new(1, 0, -0.6f), new(-0.4f, -0.9f, -0.3f), new(-0.5f, 0, 0.7f), HandShape.Fist),
        ["fan"] = new(new(0.30f, 0.10f, 0.58f), new(1, -0.7f, 0), new(-0.2f, 1, 0.1f), new(-0.3f, 0, -1), HandShape.Open),
        ["wipe"] = OnHead(new(0.105f, 1.190f, 0.168f), new(1, 0.6f, 0), new(-0.95f, 0.25f, 0.2f), new(0.1f, -0.2f, -1)),
        ["present"] = new(new(0.80f, 0.10f, 0.48f), new(0.6f, -1, 0), new(0.9f, 0.2f, 0.4f), new(0, 1, 0.3f), HandShape.Open),
        ["tug"] = new(new(0.10f, -0.34f, 0.42f), new(1, -0.3f, -0.2f), new(-0.5f, -0.5f, 0.2f), new(-0.4f, 0, -1), HandShape.Fist),
        ["pat"] = OnHips(new(0.142f, 0.640f, 0.035f), new(1, 0.2f, -0.5f), new(-0.1f, -0.9f, 0.3f), new(-1, 0, 0), HandShape.Open),
        ["hair"] = OnHead(new(0.180f, 1.220f, 0.070f), new(1, 0.3f, 0), new(-0.6f, 0.8f, -0.1f), new(-0.8f, -0.5f, -0.2f)),
        ["hairOut"] = new(new(0.84f, 0.46f, -0.04f), new(1, 0, -0.2f), new(0.9f, 0.5f, 0), new(0, -0.3f, 1), HandShape.Open),
    };

    /// <summary>Where the feet are. Words that move the left leg end in L; with R in its place, left and right are swapped.</summary>
    private static readonly Dictionary<string, (Foot L, Foot R)> feet = new()
    {
        ["stand"] = (On(0.085f), On(0.085f)),
        ["rest"] = (On(0.075f, 0.10f, 10), On(0.125f, 0.135f, 30)),
        ["closed"] = (On(0.055f, 0.10f, 4), On(0.055f, 0.10f, 4)),
        ["wide"] = (On(0.180f, 0.10f, 24), On(0.180f, 0.10f, 24)),
        ["wider"] = (On(0.250f, 0.10f, 36), On(0.250f, 0.10f, 36)),
        ["kneeInL"] = (On(0.150f, 0.13f, -12, 0, 38, -34), On(0.115f, 0.09f, 20)),
        ["besideL"] = (On(0.170f, 0.10f, 20), On(-0.050f, 0.13f, 6, 0, 30)),
        ["touchL"] = (On(0.235f, 0.13f, 26, 0, 26), On(0.060f, 0.09f, 12)),
        ["stepL"] = (On(0.215f, 0.10f, 24), On(0.075f, 0.10f, 14)),
        ["frontL"] = (On(0.080f, 0.26f, 10), On(0.080f, 0.02f, 18, 0, 14)),
        ["kneeL"] = (On(0.075f, 0.17f, 6, 0.20f, 34), On(0.050f, 0.09f, 10)),
        ["kickL"] = (On(0.120f, 0.38f, 10, 0.13f, -18), On(0.050f, 0.08f, 12)),
        ["heelL"] = (On(0.150f, 0.27f, 14, 0.055f, -26), On(0.060f, 0.07f, 14)),
        ["runL"] = (On(0.070f, 0.25f, 6, 0.22f, 16), On(0.070f, -0.05f, 8, 0, 16)),
        ["crossL"] = (On(-0.055f, 0.18f, -6), On(0.085f, 0.05f, 14, 0, 22)),
        ["backL"] = (On(0.090f, -0.16f, 10, 0.12f, 60, 4), On(0.060f, 0.10f, 10)),
        ["kneelL"] = (On(0.110f, 0.33f, 8), On(0.075f, -0.41f, 4, 0.01f, 120)),
        ["tuck"] = (On(0.090f, -0.02f, 14, 0.10f, 58, 20), On(0.075f, 0.06f, 14, 0.045f, 48, 10)),
        ["leapL"] = (On(0.060f, -0.20f, 10, 0.26f, 82, 4), On(0.065f, 0.15f, 6, 0.03f, 36)),
        ["starjump"] = (On(0.280f, 0.08f, 30, 0.04f, 40), On(0.280f, 0.08f, 30, 0.04f, 40)),
        ["sit"] = (On(0.092f, 0.34f, 6, 0, 0, 1), On(0.082f, 0.33f, 5, 0, 0, 2)),
        ["sitKickL"] = (On(0.096f, 0.50f, 7, 0.075f, -6, 1), On(0.082f, 0.33f, 5, 0, 0, 2)),
        ["pigeon"] = (On(0.070f, 0.11f, -16, 0, 0, -10), On(0.070f, 0.11f, -16, 0, 0, -10)),
        ["duck"] = (On(0.115f, 0.10f, 30, 0, 0, -6), On(0.115f, 0.10f, 30, 0, 0, -6)),
        ["toes"] = (On(0.070f, 0.10f, 8, 0, 34), On(0.070f, 0.10f, 8, 0, 34)),
    };

    /// <summary>Where the hips are. When they carry the weight to one side, they also lean.</summary>
    private static readonly Dictionary<string, Hips> hips = new()
    {
        ["mid"] = default,
        ["down"] = new(new(0, -0.064f, -0.010f), new(0, 4, 0)),
        ["up"] = new(new(0, 0.012f, 0), default),
        ["L"] = new(new(0.082f, -0.012f, 0), new(0, 0, 12)),
        ["R"] = new(new(-0.082f, -0.012f, 0), new(0, 0, -12)),
        ["back"] = new(new(0, -0.02f, -0.045f), new(0, 12, 0)),
        ["front"] = new(new(0, 0, 0.025f), new(0, -6, 0)),
        ["sit"] = new(new(0, -0.30f, -0.06f), default),
        ["turnL"] = new(default, new(16, 0, 0)),
        ["turnR"] = new(default, new(-16, 0, 0)),
    };

    /// <summary>
    /// Degrees, with x for turning, y for bowing and z for leaning sideways, the order that
    /// Turning.Of expects. The signs of a sideways lean are opposite to those in the table of hips:
    /// L is -14 here, but tilts the hips by +12 there, so values can't be copied from one table to
    /// the other. The word mid is zero and adds nothing to a sum; a cell needs it when nothing
    /// should move, since an empty cell is looked up like a word and throws.
    /// </summary>
    private static readonly Dictionary<string, Vector3> angles = new()
    {
        ["mid"] = default,
        ["L"] = new(0, 0, -14),
        ["R"] = new(0, 0, 14),
        ["turnL"] = new(22, 0, 0),
        ["turnR"] = new(-22, 0, 0),
        ["bow"] = new(0, 14, 0),
        ["arch"] = new(0, -12, 0),
    };

    /// <summary>
    /// The word is tried as it stands first, and only then as the mirror of an entry that ends in
    /// L. For example, stepR isn't in the table, so stepL is read and its halves change places: the
    /// right foot gets x 0.215 and the left one 0.075. No sign has to change, because x counts
    /// outwards for each foot. Only a capital R is replaced, so wider is an ordinary word, and
    /// standR fails because there is no standL. Unlike hips, feet can't be added up or scaled.
    /// </summary>
    public static (Foot L, Foot R) Feet(string word) =>
        feet.TryGetValue(word, out var found) ? Apart(found)
        : word.EndsWith('R') && feet.TryGetValue(word[..^1] + "L", out found) ? Apart((found.R, found.L))
        : throw new KeyNotFoundException($"no feet are called {word}");

    /// <summary>Moves feet outwards until their shoes don't touch.</summary>
    private static (Foot L, Foot R) Apart((Foot L, Foot R) feet)
    {
        while (Foot.AreTouching(feet.L, feet.R)) feet = (Out(feet.L), Out(feet.R));
        // Feet that don't touch come back unchanged. Otherwise each round has moved both by 0.002,
        // so the gap between them has grown by 0.004 a round, and by 0.02 after five rounds. As
        // both move equally, neither foot takes up the whole correction; height, depth and angles
        // stay as the table gives them.
        return feet;

        // The same positive step suits both feet, as x counts outwards on either side; a foot that
        // has crossed over, with a negative x, moves back towards its own side. The with
        // expression makes a copy, so the entry in the table keeps its value for the next lookup.
        static Foot Out(Foot foot) => foot with { Toe = foot.Toe + new Vector3(0.002f, 0, 0) };
    }

    /// <summary>Adds up words such as <c>L+down*1.5</c>.</summary>
    public static Hips Hips(string cell)
    {
        // Starts from zero movement and zero tilt, the same value as the word mid, so a cell with
        // one word yields exactly that word's entry.
        var sum = default(Hips);
        // For L+down*1.5 the parts are L with a share of 1 and down with 1.5. The movement becomes
        // (0.082, -0.012 - 0.096, -0.015), that is (0.082, -0.108, -0.015), and the tilt (0, 6,
        // 12).
        foreach (var (word, share) in Sum(cell))
        {
            // L and R are separate entries here and nothing is mirrored, so a new word that has a
            // side needs both. One unknown word makes the whole cell fail.
            var hip = Find(hips, word);
            // The share scales movement and tilt alike, so a half step to the side also leans half
            // as far. Nothing is clamped, and a share may be negative. Still, L*-1 is not the same
            // as R: it raises the hips by 0.012, while R lowers them by as much.
            sum = new Hips(sum.Move + hip.Move * share, sum.Tilt + hip.Tilt * share);
        }
        // Since the parts are only added, their order in the cell doesn't matter, and a word that
        // occurs twice counts twice.
        return sum;
    }

    /// <inheritdoc cref="Hips"/>
    public static Vector3 Angles(string cell) => Sum(cell).Aggregate(Vector3.Zero, static (sum, part) => sum + Find(angles, part.Word) * part.Share);

    /// <summary>
    /// The invariant culture makes 1.5 mean the same on every machine, whatever its regional
    /// settings. A sign, an exponent and surrounding white space are accepted, but no thousands
    /// separators, so 1,5 throws instead of being read as 15. The range is left to the caller.
    /// </summary>
    public static float Number(string word) => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"{word} is no number, such as 1.5");

    /// <summary>
    /// Takes exactly one word: there are no sums, shares or mirrored names for arms. The entry
    /// doesn't say which arm it is for, so a caller has to apply its outward x to the proper side.
    /// </summary>
    public static Arm Arm(string word) => Find(Arms, word);

    /// <summary>
    /// Shared by arms, hips and angles, so that a misspelt word is named in the message. Feet has
    /// its own lookup, because there a missing word may still have a mirrored entry.
    /// </summary>
    private static T Find<T>(Dictionary<string, T> words, string word) =>
        words.TryGetValue(word, out var found) ? found : throw new KeyNotFoundException($"nothing is called {word}");

    /// <summary>
    /// Plus signs are split before stars, so a share belongs to its own word only, and the word has
    /// to come before the number. A part without exactly one star is kept whole with a share of 1;
    /// down*2*3 is therefore looked up as a word and rejected there. Words aren't trimmed, so
    /// spaces around a plus sign make the lookup fail. The parts are produced lazily, which means
    /// that a bad number throws only when the loop reaches it.
    /// </summary>
    private static IEnumerable<(string Word, float Share)> Sum(string cell) =>
        cell.Split('+').Select(static part => part.Split('*') is [var word, var share] ? (word, Number(share)) : (part, 1));

    /// <summary>
    /// The height comes fourth among the arguments but second in the vector. On(0.075f, 0.17f, 6,
    /// 0.20f, 34), the raised foot of kneeL, gives the place (0.075, 0.20, 0.17), a yaw of 6, a
    /// heel of 34 and a knee of 0. With x alone the foot stands flat at a depth of 0.10, turned by
    /// 14. The heel is positive in words on tiptoe, such as toes, and negative in heelL, where the
    /// toes point up.
    /// </summary>
    private static Foot On(float x, float z = 0.10f, float yaw = 14, float lift = 0, float heel = 0, float knee = 0) => new(new(x, lift, z), yaw, heel, knee);
}
