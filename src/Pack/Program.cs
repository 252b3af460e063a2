using Yorunami.Pack;

if (args is not [var contentFolder, var outputFolder])
{
    Console.Error.WriteLine("usage: Pack CONTENT-FOLDER OUTPUT-FOLDER");
    return 2;
}

// Without the font, words in drawings would become boxes. The cache would keep these drawings even once there is a font.
if (!Lettering.HasJapaneseFont)
{
    Console.Error.WriteLine("Pack: error PACK: no Japanese font is installed");
    return 1;
}

PackStep[] steps =
[
    new ArtStep(),
    new SpiritFileStep(),
    new RigStep(),
    new FigureStep(),
    new EffectStep(),
    new StageStep(),
    new FormationStep(),
    new TemplateStep(),
    new SoundStep(),
    new PlainFileStep(),
    new TableStep(),
    new IconStep(),
    new PosterStep(),
    new StampStep(),
    new PageStep(),
    new RadioStep(),
    new StoryStep(),
];

var packer = new Packer(new ContentTree(contentFolder), PackCache.OfUser(), Console.Out)
{
    Progress = percent => Console.WriteLine($"Packed {percent} %"),
};
return packer.Run(steps, outputFolder) ? 0 : 1;
