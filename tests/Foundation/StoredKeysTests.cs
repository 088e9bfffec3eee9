/*
 * Pins down the exact texts that the helpers make for storage and chat, by comparing them with
 * written-out results. Each test first sets the shared state that its helpers read: the player's
 * number or the data table.
 */
namespace GameLib.Tests;

public sealed class StoredKeysTests : GameFixture
{
    [Fact]
    public void KeysOfSavedValuesNeverChange()
    {
        PlayerInfo.Instance.playerSN = 1234;
        // A missing or empty suffix becomes 0, IAPToday drops its 5, and the direct key has no
        // player's number in front.
        Assert.Equal(
            ["SN:1234_confirm_time_mission_42", "SN:1234_pack_new_tack_key_0", "SN:1234_parts_count_m_7", "SN:1234_parts_count_0", "SN:1234_iap_today_count", "app_sound_bgm_volume"],
            [
                GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ConfirmTimeMission, 42), GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.PackNewTack),
                GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.CollectionPartsCount, "m_7"), GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.CollectionPartsCount, ""),
                GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.IAPToday, 5), GameLocalDataKey.GetDirectLocalDataKey(EGameLocalDataKey.BgmVolume),
            ]);
        Assert.Equal("{\"Items\":[3,5]}", JsonHelper.ToJson([3, 5]));
        Assert.Equal([3, 5], JsonHelper.FromJsonArrayListWithReciver<int>("[3,5]"));
    }

    [Fact]
    public void RudeWordsBecomeHeartsInTheOrderOfTheTable()
    {
        // The entry without a word must change nothing. "ab" stands before "abc" and wins, so the
        // c stays.
        GameDataTable.Use(new GameDataTable { table_chat_slang_filter = [new SSlangFilter(), new SSlangFilter { slangFilter = "ab" }, new SSlangFilter { slangFilter = "abc" }] });
        Assert.Equal("\u2665\u2665c", StringHelper.FilterOutSlangs("abc"));
        // Eight characters still fit; a ninth brings the cut and the dots.
        Assert.Equal(("a1b", "12345678", "12345678..."),
            (StringHelper.Sum("a", 1, null, 'b'), GameStringHelper.AbbreviateNickname("12345678"), GameStringHelper.AbbreviateNickname("123456789")));
    }
}
