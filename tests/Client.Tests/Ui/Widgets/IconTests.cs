/*
 * Drives GameImage and UIIconFactory with packed sprites and with pictures from a fake HTTP
 * driver. A sprite named by atlas is there at once or falls back to the default picture a frame
 * later, while a picture from an address arrives through the driver. Web keeps its receivers until
 * a test calls Answer, so the test decides what happens between the request and its reply: another
 * request, a destroyed owner or a different sprite. The frames run after Answer let the waiting
 * images take up the picture. xUnit makes a new instance for each case, so image starts without a
 * sprite and Asked starts empty.
 */
namespace Yorunami.Client.Tests;

public class IconTests : WidgetTest
{
    private const string Address = "https://pictures.test/a/me.jpg";

    private readonly Web web = new();
    private readonly GameImage image;

    public IconTests()
    {
        LoadGameContent();
        InstallPacked("Game/ExchangeIcon", "Game/OtherResource/Image/Icon");
        // The driver is put in place before the first image is made, so a SetImage in these tests
        // ends up in Asked and not on the network.
        Host.Provide<IHttpDriver>(web);
        image = NewImage();
    }

    /// <summary>
    /// Two by three pixels of four bytes make the 24 bytes. The height of 3 is what the download
    /// test later recognises this picture by.
    /// </summary>
    private static byte[] Picture => new Texture(2, 3, () => new byte[24]).EncodePng();

    [Fact]
    public void AMissingSpriteGivesTheDefaultAfterTheFrameButNeverReplacesAGoodOne()
    {
        Assert.Equal(0, image.RendererAlpha);
        image.ResetSprite("ItemIcon", "nothing");
        // The fallback comes with the next frame and not within the call, so the sprite is still
        // null here.
        Assert.Null(image.Sprite);
        Host.Step();
        Assert.Same(ResoucesManage.LoadSprite("Game/CommonUI/Default"), image.Sprite);

        image.ResetSprite("ItemIcon", "gold");
        var gold = image.Sprite;
        Assert.Same(ResoucesManage.LoadSprite("Game/ItemIcon/gold"), gold);
        image.ResetSprite("ItemIcon", "nothing");
        Host.Step();
        // A destroyed object compares equal to null, so equality with gold alone would also hold
        // if both had been released. The null check rules that out.
        Assert.True(image.Sprite == gold && image.Sprite != null && image.RendererAlpha == 1);
    }

    [Fact]
    public void ASpriteStaysWithOneImageWhenAnotherLetsGoOfIt()
    {
        var other = NewImage();
        image.ResetSprite("ItemIcon", "gold");
        other.ResetSprite("ItemIcon", "gold");
        other.Owner.DestroyNow();
        Host.StepFrames(2);
        // The texture is checked as well as the sprite, because a sprite could outlive the texture
        // that the other image's release took away.
        Assert.True(image.Sprite != null && image.Sprite.Texture != null);
    }

    [Fact]
    public void AnImageGivesItsSpriteBackHoweverOftenItAskedForIt()
    {
        var fresh = NewImage();
        fresh.ResetSprite("ItemIcon", "gold");
        Host.StepFrames(2);
        // Asking again for the sprite already held must not count as a second hold. If it did, the
        // single release at destruction would leave the texture alive. The fixture's own image has
        // not asked for gold, so nothing here else holds it.
        fresh.ResetSprite("ItemIcon", "gold");
        var texture = fresh.Sprite!.Texture;
        fresh.Owner.DestroyNow();
        // The variable still refers to an object. The comparison is true because that object has
        // been destroyed.
        Assert.True(texture == null);
    }

    [Fact]
    public void TheCopyOfAnImageThatHasNotStartedBecomesVisible()
    {
        // No frame has run since the constructor made the image, so the copy is taken while its
        // alpha is still 0 and must reach 1 by its own start.
        var copy = image.Owner.Copy(Root).Get<GameImage>()!;
        Host.StepFrames(2);
        Assert.Equal(1, copy.RendererAlpha);
    }

    /// <summary>
    /// Pairs a factory call with the atlas and sprite it must ask for. Units -1 and 7 give the
    /// blank picture, and for -1 that comes from UnitIcon even in battle. The numbers of sex and
    /// user icon cross: 2 gives dfultUserIcon1 and 1 gives dfultUserIcon2.
    /// </summary>
    public static TheoryData<Action<GameImage>, string> Icons => new()
    {
        { image => UIIconFactory.GetUnitIcon(BattleSetUp.Minamo, image, isBattle: true), "BattleUnitIcon/minamo" },
        { image => UIIconFactory.GetUnitIcon(-1, image, isBattle: true), "UnitIcon/blankUnitBg" },
        { image => UIIconFactory.GetUnitIcon(7, image), "UnitIcon/blankUnitBg" },
        { image => UIIconFactory.GetOtherIcon(82, image), "ItemIcon/crystal" },
        { image => UIIconFactory.GetPropIcon(null, image), "ItemIcon/Icon_Item_Default" },
        { image => UIIconFactory.GetSkillIcon(null, image), "SkillIcon/Area_readerSkill" },
        { image => UIIconFactory.GetDiscIcon(image, null, isLock: true, isConnectBg: true), "DiskIcon/disk_0" },
        { image => UIIconFactory.GetDiscIconOfPack(null, image), "DiskIcon/disk_thumb_1" },
        { image => UIIconFactory.GetPVPShopItemIcon(image, "needle"), "ExchangeIcon/needle" },
        { image => UIIconFactory.GetUserIcon("", image, sex: 2), "CommonUI/dfultUserIcon1" },
        { image => UIIconFactory.GetUserIcon("too_short", image, sex: 1), "CommonUI/dfultUserIcon2" },
    };

    /// <summary>
    /// Delegates cannot be serialized for test discovery, so the cases are enumerated when the test
    /// runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Icons), DisableDiscoveryEnumeration = true)]
    public void TheFactoryAsksForASpriteThatExists(Action<GameImage> ask, string expected)
    {
        ask(image);
        Assert.Equal(expected, $"{image.m_atlasName}/{image.m_spriteName}");
        // No frame has run since the request, so the delayed default picture cannot stand in for a
        // missing sprite here.
        Assert.NotNull(image.Sprite);
    }

    [Fact]
    public void ADiscsSystemIconSitsAtTheRightEdgeOrInTheLowerCorner()
    {
        var disc = MasterDataManage.All<MDisc>().First(disc => disc.discSystem?.image_resource_name is { Length: > 0 });
        // The height of 7 shows which call changes it: the first keeps it and moves the icon
        // sideways, the second sets both coordinates.
        image.Transform.LocalPosition = new Vector3(0, 7, 0);

        UIIconFactory.GetDiscTypeIcon(disc, image);
        // For a sprite of 20 by 20, half is 10. The first place is then x = 42, with the right
        // edge at 52, and the second is (38, -36), with the right edge at 48 and the lower edge at
        // -46.
        var half = image.Sprite!.Size / 2;
        Assert.Equal((half * 2, new Vector3(52 - half.X, 7, 0)), (image.Transform.Size, image.Transform.LocalPosition));

        UIIconFactory.GetDiscTypeIcon(disc, image, isZero: true);
        Assert.Equal(new Vector3(48 - half.X, half.Y - 46, 0), image.Transform.LocalPosition);
    }

    [Fact]
    public void ARewardWithoutARecordAndTheDefaultTemplateShowTheDefaultPicture()
    {
        UIIconFactory.GetRewardItemIcon(null, image);
        var made = UIIconFactory.GetDefaultImage()!;
        Host.StepFrames(2);

        Assert.Same(ResoucesManage.LoadSprite("Game/CommonUI/Default"), image.Sprite);
        Assert.Same(image.Sprite, made.Sprite);
    }

    [Fact]
    public void OneDownloadServesAllWhoWaitEvenWhenTheFirstIsGoneAndLaterOnesReadTheFile()
    {
        var second = NewImage();
        var late = NewImage();
        image.SetImage(Address);
        second.SetImage(Address);
        // The image that caused the request goes before the answer comes. The request must outlive
        // it, since second waits for the same picture.
        image.Owner.Destroy();
        web.Answer(200, Picture);
        Host.Step();
        late.SetImage(Address);
        // The late image has its sprite without a further frame or answer, and the count of 1
        // shows that it was served from what had been stored.
        Assert.Equal((3, 3, 1), (second.Sprite!.Texture.Height, late.Sprite!.Texture.Height, web.Asked.Count));

        // The path is the same but the host differs, so the stored picture must not be used and a
        // second request goes out.
        late.SetImage(Address.Replace("pictures.test", "other.test"));
        Assert.Equal(2, web.Asked.Count);
    }

    [Theory]
    [InlineData(404)]
    [InlineData(200)]
    public void WhatIsNoPictureIsNotStoredAndIsAskedForAgain(int status)
    {
        image.SetImage(Address);
        // The body is no picture under either status, so even a 200 must not lead to something
        // being stored under this address.
        web.Answer(status, "sorry"u8.ToArray());
        Host.Step();
        Assert.Null(image.Sprite);
        image.SetImage(Address);
        web.Answer(200, Picture);
        Host.Step();
        Assert.NotNull(image.Sprite);
    }

    [Fact]
    public void AnAddressCannotReachTheGamesFiles()
    {
        image.SetImage("https://pictures.test/../../preferences");
        image.SetImage("file:///etc/passwd");
        Assert.Empty(web.Asked);
        // This address is fetched and shown like others, although its path looks like one of the
        // game's own folders. The last assertion shows that storing the picture did not create
        // that folder.
        image.SetImage("https://pictures.test/MasterCsvs/Unit/m_unit.csv");
        web.Answer(200, Picture);
        Host.Step();
        Assert.NotNull(image.Sprite);
        Assert.False(Directory.Exists(FileManage.PathFormat("MasterCsvs")));
    }

    [Fact]
    public void APictureThatArrivesLateDoesNotReplaceWhatWasAskedForSince()
    {
        image.SetImage(Address);
        image.ResetSprite("ItemIcon", "gold");
        // The reply belongs to a request that the sprite set in between has overtaken, so the
        // image has to drop it.
        web.Answer(200, Picture);
        Host.StepFrames(2);
        Assert.Same(ResoucesManage.LoadSprite("Game/ItemIcon/gold"), image.Sprite);
    }

    private static GameImage NewImage() => new SceneObject("image", Root).Add<GameImage>();

    /// <summary>
    /// Stands in for the network: Fetch notes who asked and returns without a reply.
    /// </summary>
    private sealed class Web : IHttpDriver
    {
        public List<IHttpReceiver> Asked { get; } = [];

        public void Fetch(HttpRequest request, IHttpReceiver receiver) => Asked.Add(receiver);

        /// <summary>
        /// Plays a whole reply to the newest request in one go: the status and length, the body in
        /// one piece, then the end. It throws if nothing has been asked.
        /// </summary>
        public void Answer(int status, byte[] body)
        {
            Asked[^1].Begin(status, body.Length);
            Asked[^1].Write(body);
            Asked[^1].End();
        }
    }
}
