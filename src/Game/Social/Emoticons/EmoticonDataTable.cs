using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>The moods that players can show, and the pictures of all emoticons by their number.</summary>
public sealed class EmoticonDataTable : DataTable<EmoticonDataTable>, IDataTable<EmoticonDataTable>
{
    private readonly Dictionary<int, Picture> emoticonSpriteContainer = [];

    public List<SEmoticon> tableEmoticon = [];

    public static IReadOnlyDictionary<int, Picture> Pictures => instance.emoticonSpriteContainer;

    public static int emoticonCount => instance.tableEmoticon.Count;

    public static EmoticonDataTable? Load() => ResourcesLoader.LoadTable<EmoticonDataTable>("emoticon");

    public static SEmoticon GetEmoticonInfoFromIndex(int _index) => instance.tableEmoticon[_index];

    /// <summary>The emoticon of a player's mood. A player who has chosen none has the first.</summary>
    public static SEmoticon GetEmoticonInfoFromStateId(int _state_id) => instance.tableEmoticon.Find(row => row.userStateId == Math.Max(1, _state_id));

    public static Picture? GetStateEmoticon(int _emoticon_id) => instance.emoticonSpriteContainer.GetValueOrDefault(_emoticon_id == 0 ? 1 : _emoticon_id);

    /// <summary>The emoticon that was sent, or a smile when this version doesn't have its picture.</summary>
    public static Picture? GetChatEmoticon(ushort _emoticon_id) =>
        instance.emoticonSpriteContainer.GetValueOrDefault(_emoticon_id) ?? World.Current.Single<Skin>().Picture("icon_smile");

    public static (Picture? Picture, string Text) GetStateEmoticon(SEmoticon _emoticon_info) =>
        (GetStateEmoticon(_emoticon_info.emoticonId), _emoticon_info.emoticonLang.Length > 0 ? LanguageDataTable.GetUILanguage(_emoticon_info.emoticonLang) : "");

    protected override void Index()
    {
        // A picture's number is the last part of its name.
        foreach (var picture in ResourcesLoader.GetAllEmotionSprites())
        {
            if (ushort.TryParse(picture.Name.AsSpan(picture.Name.LastIndexOf('_') + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var id))
                emoticonSpriteContainer[id] = picture;
        }
    }
}
