/*
 * Feeds one player's facts through the different record formats in which a player can arrive, and
 * expects an equal `PlayerCard` from each. `Facts` holds the JSON, `Mike` the expected card, and
 * `Records` maps a readable name to a function that decodes one format. `Kinds` hands only the
 * names to the theory, which looks the function up again. A new format needs only a new entry in
 * `Records`.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class PlayerCardTests : PlayerTest
{
    /// <summary>
    /// A fragment without braces or a final comma: `Told` adds the braces, and whatever is appended
    /// has to begin with a comma.
    /// </summary>
    private const string Facts = """
        "playerId":9,"name":"ミケ","rank":4,"type":3,"gender":2,"snsIconUrl":"a_b_c_mike","lastLogin":5000000000,"motto":"にゃあ",
        "status":20
        """;

    private static readonly PlayerCard Mike = new()
    {
        Id = 9, Name = "ミケ", Rank = 4, Type = 3, Gender = 2, IconUrl = "a_b_c_mike", LastLogin = 5_000_000_000, Motto = "にゃあ",
        Status = PlayerStatus.ONLINE_2V2_BATTLING,
    };

    /// <summary>
    /// The values are functions, so decoding starts only when the test calls them, after its login,
    /// and not when the class is initialised.
    /// </summary>
    private static readonly Dictionary<string, Func<PlayerCard>> Records = new()
    {
        ["a listed friend"] = () => FriendInfo.DecodeList(
            new JsonArray("^^^^9^ミケ^^3^2^5000000000^a_b_c_mike^4^20^にゃあ^0^^0^0^1^1~9~0~2~1001~0~0"))[0].Card,
        ["a friend as an object"] = () =>
        {
            var friend = new FriendInfo();
            friend.Decode(
                Told(""","fansArtist":"","societyIcon":"","lastAttentionTime":"","lastNpcHelpTime":"","mainUnit":null"""));
            return friend.Card;
        },
        ["a profile"] = () => new ChatPlayerInfo(new ResponseModel(
            Json(new { UPDATE_INFO = new { }, SYSTEM_INFO = new { }, API_INFO = new { player = Told() } }).ToJsonString())).Card,
        ["a guild's member"] = () =>
        {
            // A member is packed in another order than a listed friend: the rank comes right after
            // the name, and the icon before the last login. The guild's object repeats the
            // player's facts, but only the member's card is compared.
            var guild = new GuildItemInfo();
            guild.Decode(Told(
                ""","icon":"","description":"","members":["9^ミケ^4^3^2^a_b_c_mike^5000000000^0^にゃあ^20"]"""));
            return guild.guildMembers[0].Card;
        },
        ["an applicant"] = () => GuildApplyingInfo.DecodeList(new JsonArray(Told()))[0].Card,
        ["a guild's master"] = () =>
        {
            var master = new PlayerData();
            master.Decode(Told(""","societyId":0"""));
            return PlayerCard.Of(master);
        },
        ["somebody in a match"] = () => PVPUserData.Of(Told()).Card,
        ["an arena opponent"] = () =>
        {
            var opponent = new ArenaPlayerData();
            opponent.ReadData(Told());
            return opponent.Card;
        },
    };

    public static TheoryData<string> Kinds => [.. Records.Keys];

    [Theory, MemberData(nameof(Kinds))]
    public void EveryRecordOfAPlayerEndsInTheSameCard(string kind)
    {
        LogIn();
        // The main unit is cleared because only some formats carry one. Everything else is
        // compared by value.
        Assert.Equal(Mike, Records[kind]() with { MainUnit = null });
    }

    /// <summary>
    /// An absent key and an empty one differ: name and icon aren't mentioned and stay, while a null
    /// motto becomes "" and an empty rank 0.
    /// </summary>
    [Fact]
    public void WhatARecordLeavesOutStaysAndWhatItEmptiesGoes()
    {
        var card = Mike.With(Json(new { playerId = 9, motto = (string?)null, rank = "" }));
        Assert.Equal(Mike with { Motto = "", Rank = 0 }, card);
    }

    private static JsonObject Told(string more = "") => JsonNode.Parse($"{{{Facts}{more}}}")!.AsObject();
}
