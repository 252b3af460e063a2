namespace Yorunami.Client;

/// <summary>The selected environment of the service configuration: the one provided to the host, else the built-in one.</summary>
public static class ServiceConfigUtil
{
    public static DevEnvironment env => Selected.Environment;

    public static CommonSettings Common => Selected.Configuration.Common;

    public static Switches Switches => Selected.Configuration.Switches;

    public static ServiceAddresses Addresses => Selected.Addresses;

    /// <summary>The service-address lookup writes into it.</summary>
    public static ServiceItem mainServiceItem => Addresses.Main;

    public static IReadOnlyDictionary<string, string> headersBaisc => Selected.Headers;

    public static string maintainUrl => Addresses.MaintainUrl;

    public static string debugerUserUrl => Addresses.DebugUserUrl;

    /// <summary>Another head for downloads, from the maintenance document; empty for none.</summary>
    public static string CDNResourcesUrlHead { get => Selected.CdnHead; set => Selected.CdnHead = value; }

    public static string ResourcesUrlHead =>
        string.IsNullOrEmpty(CDNResourcesUrlHead) ? ResourcesConfigUriHead : CDNResourcesUrlHead + ResourcePaths.ServerFolder;

    public static string ResourcesConfigUriHead => Addresses.ResourcesUrlHead + ResourcePaths.ServerFolder;

    private static Selection Selected => Host.Service<Selection>();

    public static void SetEnvAppCheck() => Selected.Select(DevEnvironment.APPCheck);

    /// <summary>Forgets what the last start has learnt. The account's file is named after the environment.</summary>
    public static void Reset() => Selected.SelectPreferred();

    /// <summary>The full address of a link, which may be relative to the environment's web pages.</summary>
    public static string PageUrl(string link) =>
        Uri.TryCreate(new Uri(Addresses.WebViewUrl), link, out var url) ? url.AbsoluteUri : link;

    private sealed class Selection : HostService
    {
        private ServiceConfiguration? selectedFrom;

        public Selection()
        {
            Headers = new() { ["Authorization"] = Configuration.Common.BasicAuthorization() };
            SelectPreferred();
        }

        public ServiceConfiguration Configuration => Host.Provided<ServiceConfiguration>() ?? ServiceConfiguration.BuiltIn;

        public Dictionary<string, string> Headers { get; }
        public DevEnvironment Environment { get; private set; }

        public ServiceAddresses Addresses
        {
            get
            {
                // The own server may have had to move to other ports.
                if (!ReferenceEquals(selectedFrom, Configuration)) Select(Environment);
                return field!;
            }
            private set;
        }

        public string CdnHead { get; set; } = "";

        public void SelectPreferred()
        {
            var preferred = (DevEnvironment)Preferences.GetInt("Environment", (int)DevEnvironment.Pro);
            Select(Enum.IsDefined(preferred) ? preferred : DevEnvironment.Pro);
            CdnHead = "";
        }

        public void Select(DevEnvironment environment)
        {
            selectedFrom = Configuration;
            var configured = selectedFrom.AddressesOf(environment.ToString());
            Environment = environment;
            Addresses = configured with { Main = configured.Main with { } };
            var isChinese = environment
                is DevEnvironment.Dev_CH or DevEnvironment.Dev_CH_CST or DevEnvironment.Stgch or DevEnvironment.Proch;
            DateTimeExtension.SetTimeZone(isChinese ? DateTimeExtension.ChineseTimeZone : DateTimeExtension.JapaneseTimeZone);
        }
    }
}
