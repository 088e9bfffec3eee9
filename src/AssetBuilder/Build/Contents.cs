using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Dances;
using GameLib.AssetBuilder.Effects;
using GameLib.AssetBuilder.Films;
using GameLib.AssetBuilder.Levels;
using GameLib.AssetBuilder.Pictures;
using GameLib.AssetBuilder.Places;
using GameLib.AssetBuilder.Sounds;
using GameLib.AssetBuilder.Tables;

namespace GameLib.AssetBuilder.Build;

/// <summary>Everything that ships. A new family of pictures, sounds or texts is added here and nowhere else.</summary>
public static class Contents
{
    public static IEnumerable<PictureSource> Pictures() =>
    [
        .. BoardPictures.All,
        .. ParticlePictures.All,
        .. UiPictures.All,
        .. StreetSkies.All,
    ];

    public static IEnumerable<SoundSource> Sounds() => GameSounds.All();

    /// <summary>The files and folders that sounds are made from, as in <see cref="BodySource.MadeFrom"/>.</summary>
    public static readonly string[] SoundsMadeFrom = ["src/AssetBuilder/Sounds"];

    /// <param name="assets">The folder of the text files that designers edit.</param>
    public static IEnumerable<BodySource> Bodies(string assets) =>
    [
        .. AvatarBodies.All(),
        .. PartIcons.All(),
        .. MotionIcons.All(assets),
        .. Profiles.All(),
        .. DanceClips.All(Path.Combine(assets, "dances")),
        .. Controllers.Sources(),
        .. PlaceModels.All(),
        .. Sections.Sources(),
        .. StreetSource.All(),
        .. Films.Films.Sources(),
        .. PackModels.All(),
    ];

    /// <summary>The files and folders that texts are made from, as in <see cref="BodySource.MadeFrom"/>.</summary>
    public static readonly string[] TextsMadeFrom =
        ["src/AssetBuilder/Tables", "src/AssetBuilder/Levels", "src/AssetBuilder/Effects", "src/AssetBuilder/Pictures/Style", "src/Engine/Particles", "assets"];

    /// <param name="assets">The folder of the text files that designers edit.</param>
    public static IEnumerable<TextSource> Texts(string assets) =>
    [
        .. TableFiles.All(Path.Combine(assets, "tables")),
        .. LevelFiles.All(Path.Combine(assets, "levels")),
        .. EffectFiles.All(Path.Combine(assets, "effects")),
    ];
}
