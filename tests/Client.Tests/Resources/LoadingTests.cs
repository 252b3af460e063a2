/*
 * Loads assets from zip bundles in the local resource folder by way of ResoucesManage, and follows
 * the bundles' life in AssetPool and MemoryOptimize. A test writes its bundles first, with Install
 * for small made-up ones or InstallPacked for the game's own, and then loads by path; the path
 * alone decides which bundle is opened. Where waiting matters, the test moves Host on by frames or
 * seconds. The later tests feed packed tables through routines that Finish runs to their end, and
 * check which table wins.
 */
using System.IO.Compression;
using System.Text;

namespace Yorunami.Client.Tests;

public sealed class LoadingTests : ResourcesTest
{
    /// <summary>
    /// Icons is a bundle key and also the start of the sprites' paths. Model is an asset path,
    /// whose bundle key is Units/UM_7, since the FBX folder is no part of the key.
    /// </summary>
    private const string Icons = "Game/CommonUI", Model = "Units/UM_7/FBX/model";

    /// <summary>
    /// Three of the rows just lose their last segment. A tips icon has a bundle to itself, with the
    /// TipsIcon folder left out of the key, and a unit's key keeps neither Heroes nor anything
    /// after the unit's folder.
    /// </summary>
    [Theory]
    [InlineData("Game/Battle/Prefab/unit_shadow", "Game/Battle/Prefab")]
    [InlineData("Game/TipsIcon/Icon_tips_006", "Game/Icon_tips_006")]
    [InlineData("Units/Heroes/UM_12/FBX/UM_12_body", "Units/UM_12")]
    [InlineData("Maps/A01/A01_Map", "Maps/A01")]
    [InlineData("Sound/minamo/shout", "Sound/minamo")]
    public void APathGivesItsBundleKey(string path, string key) =>
        Assert.Equal(key, ResoucesManage.GetAssetBundleKey(ResourcePaths.TypeOf(path)!.Value, path));

    [Fact]
    public void WhatIsBuiltInOpensNoBundle()
    {
        // A bundle on disk offers a prefab of the same name, so the missing Game dictionary
        // further down shows that the built-in one was taken without opening anything.
        Install("Game/Login/UIPrefab", ("AbPreLoadPopup.xml", "<Object/>"));

        Assert.NotNull(ResoucesManage.LoadPrefab<AbPreLoadPopup>(PrefabPaths.AB_LOADLEVEL_POPUP + ".prefab", null));
        Assert.Null(AssetPool.GetDictionary(ResourceType.Game));
    }

    [Fact]
    public void AnAssetThatIsLoadedInTheBackgroundComesAFrameLaterAndIsNotCounted()
    {
        Install(Icons, ("note.txt", "la"));
        // The entry is put into the pool by hand, so its count starts at 0 and a counted load
        // would show.
        var bundle = AssetPool.AddAssetBundle(ResourceType.Game, Icons, ResoucesManage.LoadAssetBundle(Icons)!);

        var found = bundle.LoadAssetAsync<TextAsset>("note");
        var missing = bundle.LoadAssetAsync<TextAsset>("none");
        Assert.False(found.IsDone);
        Host.Step();

        // A missing asset also ends as done, with a null Asset, so a caller has to check Asset and
        // not just IsDone.
        Assert.Equal(("la", true, null, 0), (found.Asset?.Text, missing.IsDone, missing.Asset, bundle.count));
    }

    [Fact]
    public void TheFiguresStatesAreLoadedByPath() => Assert.NotNull(ResoucesManage.LoadAnimatorController("Figures/rig"));

    [Fact]
    public void APrefabIsCopiedIntoPlaceAndAMissingOneIsReported()
    {
        // The prefab brings a rotation of 30, which its placed copy must not keep: the angles end
        // at zero, while the position is the one passed in.
        Install("Game/mission/UIPrefab", ("Item.xml", "<Image rotation='30'/>"));

        var image =
            ResoucesManage.LoadPrefab<Image>("Game/mission/UIPrefab/Item", SceneConstant.UIContainer, new Vector3(1, 2, 3))!;

        Assert.Equal("canvas/Item", image.Owner.Path);
        Assert.Equal((new Vector3(1, 2, 3), Vector3.Zero), (image.Transform.LocalPosition, image.Transform.LocalAngles));
        // This path differs from the installed one just in the capital M of Mission, which is
        // enough for the load to return null.
        Assert.Null(ResoucesManage.LoadPrefab("Game/Mission/UIPrefab/Item", null));
        // Each message is cut at " /" and at the full-width comma, which leaves its fixed
        // beginning without the path that depends on the machine.
        Assert.Equal(["not find file", "资源加载失败"], Host.Errors.Select(error => error.Text.Split(" /")[0].Split('，')[0]));
    }

    [Fact]
    public void ABundleClosesTenSecondsAfterItsLastObjectCameBackAndReopensIntoItsEntry()
    {
        InstallPacked(Icons);
        var first = ResoucesManage.LoadSprite(Icons + "/dfultUserIcon1");
        var second = ResoucesManage.LoadSprite(Icons + "/dfultUserIcon2");
        var entry = AssetPool.Get(ResourceType.Game, Icons)!;

        // Two sprites hold the bundle. Giving back the first must leave the second's texture
        // alone; giving back the second drops the texture at once, although the bundle stays open
        // for the wait.
        ResoucesManage.DestroySprite(Icons + "/dfultUserIcon1", first);
        Assert.True(second!.Texture != null);
        ResoucesManage.DestroySprite(Icons + "/dfultUserIcon2", second);
        Assert.True(second.Texture == null);
        Host.Run(9.9);
        Assert.False(entry.IsNull);
        // 9.9 and 0.2 seconds make 10.1, just past the ten-second wait.
        Host.Run(0.2);
        Assert.True(entry.IsNull);

        Assert.True(ResoucesManage.LoadSprite(Icons + "/Default") != null);
        // The load reopens the same entry object and counts from 1 again, so a reference held
        // across the closing stays usable.
        Assert.Equal((false, 1), (entry.IsNull, entry.count));
    }

    [Fact]
    public void ALoadDuringTheWaitKeepsTheBundleAndAStaleSpriteLowersNothing()
    {
        InstallPacked(Icons);
        var stale = ResoucesManage.LoadSprite(Icons + "/Default");
        ResoucesManage.DestroySprite(Icons + "/Default", stale);
        // Five seconds is half of the wait, so the next load has to call off a closing that is
        // already under way.
        Host.Run(5);

        var shown = ResoucesManage.LoadSprite(Icons + "/Default");
        // The sprite is given back a second time. If that were counted, the count would reach zero
        // and the bundle would close during the 20 seconds, taking shown with it.
        ResoucesManage.DestroySprite(Icons + "/Default", stale);
        Host.Run(20);

        Assert.True(shown != null);
    }

    [Fact]
    public void GivingBackWhatAUnitsBundleNeverCountedLeavesItsModelAlone()
    {
        Install("Units/UM_7", ("model.xml", "<Object/>"), ("skin.txt", "Grey"));
        var model = ResoucesManage.Load<Template>(Model);

        // The text comes from the same bundle as the model. Giving it back must not start a
        // closing, which would show after 20 seconds, twice the wait.
        ResoucesManage.UnloadAsset("Units/UM_7/skin", ResoucesManage.Load<TextAsset>("Units/UM_7/skin"));
        Host.Run(20);

        Assert.True(model != null);
    }

    [Fact]
    public void ASceneChangeDropsUnitsAndKeepsScreens()
    {
        Install("Units/UM_7", ("model.xml", "<Object/>"));
        Install("Game/A", ("view.xml", "<Object/>"));
        var model = ResoucesManage.Load<Template>(Model);
        var view = ResoucesManage.Load<Template>("Game/A/view");

        AssetPool.ChangeSceneDisposeAll();
        // The locals are not reassigned, so a comparison with null that changes its answer is the
        // object's own equality, saying that it has been unloaded.
        Assert.Equal((false, true), (model != null, view != null));

        AssetPool.DisposeAll();
        Assert.True(view == null);
    }

    [Fact]
    public void ABundleGoesWithTheLastViewOrModelThatNeedsIt()
    {
        Install("Units/UM_7", ("model.xml", "<Object/>"));
        Install("Game/A", ("view.xml", "<Object/>"));
        var model = ResoucesManage.Load<Template>(Model);
        var view = ResoucesManage.Load<Template>("Game/A/view");
        var memory = MemoryOptimize.GetInstance();
        // Both views name the bundle Game/A by its short form "A", so it has two users once both
        // are added.
        memory.memoryOptimizeData["one"] = memory.memoryOptimizeData["two"] = ["A"];
        memory.AddGameView("one");
        memory.AddGameView("two");
        memory.AddUnit(Model);
        // Another path in the same bundle. Uses are counted by bundle, not by path: removing Model
        // twice below releases both.
        memory.AddUnit("Units/UM_7/FBX/other");

        memory.RemoveGameView("one");
        // A view without an entry in memoryOptimizeData must be passed over, without lowering
        // another view's count.
        memory.RemoveGameView("unlisted");
        memory.RemoveUnit(Model);
        Assert.True(model != null && view != null);
        memory.RemoveGameView("two");
        memory.RemoveUnit(Model);
        Assert.True(model == null && view == null);
    }

    /// <summary>
    /// A voice is found in its character's folder, a piece of music in a bundle of its own, and a
    /// sound effect in one bundle whose key does not contain the effect's name.
    /// </summary>
    [Theory]
    [InlineData("Voice/aya/aya", "NovraVoice/Voice/aya", "aya")]
    [InlineData("BGM/calm", "NovraSound/BGM/calm", "calm")]
    [InlineData("SE/door", "NovraSound/SE/SE", "door")]
    public void AStorySoundFindsItsBundle(string path, string key, string name)
    {
        InstallPacked("Sound/07_Tap");
        // A real recording is unpacked and stored again under the name that the case asks for,
        // because the clip takes its Name from the entry.
        ZipFile.ExtractToDirectory(Local("Sound/07_Tap"), Device.ProfileFolder);
        Install(key);
        // The block has to end before the load, since the archive is written out when it is
        // disposed.
        using (var bundle = ZipFile.Open(Local(key), ZipArchiveMode.Update))
            bundle.CreateEntryFromFile(Path.Combine(Device.ProfileFolder, "07_Tap.ogg"), name + ".ogg");

        Assert.Equal(name, ResoucesManage.LoadNovraSound("NovraProject/Sound/" + path)?.Name);
    }

    [Fact]
    public void WithoutAMasterBundleTheBuiltInTablesAreFedOneAFrame()
    {
        // No master bundle is installed here. After three frames the sounds are still missing and
        // after five the routine is done; feeding the tables in one go would fail the first check.
        var routine = SceneConstant.routineHost.StartRoutine(ResoucesManage.InitLoadCSV());
        Host.StepFrames(3);
        Assert.Null(SoundDto.GetInstance().SoundList);
        Host.StepFrames(2);

        Assert.True(routine.IsDone);
        Assert.NotEmpty(SoundDto.GetInstance().SoundList!);
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void BadTablesAreReportedAndTheRestIsFedFromOverrideOrBundleWithoutReachingTheLog()
    {
        const string Language = "MasterCsvs/InitLoad/M_Language";
        // The first table lacks the columns of a sound table and the second has a name that leads
        // out of the folder: these are the two errors counted below. The three language tables
        // share a name and differ in their flags, so the word that comes out tells which one was
        // fed.
        Install(
            ResourcePaths.MasterBundle,
            Table("MasterCsvs/InitLoad/sound", "a,b\nx,y"),
            Table("../outside", "a"),
            Table(Language, "Key,Japanese\nword,packed"),
            Table(Language, "Key,Japanese\nword,second pass", isInitLoad: false),
            Table(Language, "Key,Japanese\nword,tutorial", isTutorial: true));

        Finish(ResoucesManage.InitLoadCSV());
        Assert.Equal(("packed", 2), (LanguageManager.Get("word"), Host.Errors.Count));
        // The language rows begin with "word,", so finding that in the log would mean that table
        // contents had been written there.
        Assert.DoesNotContain(Host.Log, entry => entry.Text.Contains("word,"));

        // Loading the master bundle by this route feeds the table not marked for the initial load,
        // which replaces "packed".
        Finish(ResoucesManage.LoadAssetBundleCoroutine(ResourceType.MasterCsvs, ResourcePaths.MasterBundle));
        Assert.Equal("second pass", LanguageManager.Get("word"));

        // A plain file at the table's path in the resource folder wins over the table in the
        // bundle.
        FileManage.WriteString(FileManage.PathFormat(Language + ".csv"), "Key,Japanese\nword,override");
        Finish(ResoucesManage.InitLoadCSV());
        Assert.Equal("override", LanguageManager.Get("word"));
    }

    [Fact]
    public void AnAnimationsBundleGoesWithItsLastUser()
    {
        const string Walk = "UnitAnimations/Walk/steps";
        Install("UnitAnimations/Walk", ("steps.txt", "one two"));
        var steps = ResoucesManage.Load<TextAsset>(Walk);
        var memory = MemoryOptimize.GetInstance();
        // The same path is registered twice, as by two units, so it takes two removals to unload
        // the animation.
        memory.AddUnitAnimation(Walk);
        memory.AddUnitAnimation(Walk);

        memory.RemoveUnitAnimation(Walk);
        Assert.True(steps != null);
        memory.RemoveUnitAnimation(Walk);
        Assert.True(steps == null);
    }

    [Fact]
    public void EachUnitGetsAMaterialOfItsOwn()
    {
        // The text of the asset becomes the shader's name, without its line break.
        Install("Units/UM_7", ("skin.txt", "shine\n"));
        var first = ResoucesManage.LoadUnitMaterial("Units/UM_7/FBX/skin")!;
        var second = ResoucesManage.LoadUnitMaterial("Units/UM_7/FBX/skin")!;
        first.Set("width", 2);
        // A value set on the first material must not reach the second, which answers 0 for a width
        // that was not set.
        Assert.Equal(("shine", 2, 0), (second.Shader, first.Get("width"), second.Get("width")));

        Assert.Null(ResoucesManage.LoadUnitMaterial("Units/UM_7/FBX/none"));
        Assert.Equal("Units/UM_7/FBX/none", Assert.Single(Host.Errors).Text);
    }

    [Fact]
    public void AStartUpBundleLeavesAClosedEntryThatTheFirstLoadOpens()
    {
        Install("Game/A", ("view.xml", "<Object/>"));

        Finish(ResoucesManage.LoadAssetBundleCoroutine(ResourceType.Game, "Game/A"));

        // For a Game bundle the routine adds an entry that is not open yet. Callers must expect
        // IsNull here until a load opens it.
        Assert.True(AssetPool.Get(ResourceType.Game, "Game/A")!.IsNull);
        Assert.NotNull(ResoucesManage.Load<Template>("Game/A/view"));
    }

    [Fact]
    public void AnInstalledBundleThatHasSufferedIsFetchedAgainByTheNextUpdate()
    {
        // Both manifests hold the same rows, so a comparison finds nothing to fetch. The failed
        // load of Game/A must leave a mark that a new manager reads. Game/B has no file at all and
        // still is not listed, since its row says it is installed.
        string[] rows = ["1,Game/A,1,0,1,1,5,a", "2,Game/B,1,0,1,1,5,b"];
        WriteManifest(ResFileVersionInfoManage.resFileVersionInfoPath, rows);
        WriteManifest(ResFileVersionInfoManage.resFileVersionInfoOldPath, rows);
        SafeFile.Write(Local("Game/A"), "no bundle");

        Assert.Null(ResoucesManage.Load<Template>("Game/A/view"));

        Assert.Equal("Game/A", Assert.Single(new ResFileVersionInfoManage().GetDownloadFileInfoList(false, true)).fileName);
    }

    private static (string, string) Table(string name, string csv, bool isInitLoad = true, bool isTutorial = false)
    {
        // The name goes into the table and into the scrambling as well. The entry gets a random
        // name, so that tables with the same name fit into one archive.
        var table = new PackedTable(name, isInitLoad, isTutorial, Scrambler.Scramble(csv, name));
        return (Guid.NewGuid() + PackedTable.Extension, Encoding.UTF8.GetString(table.ToBytes()));
    }
}
