namespace Worbix.Client;

/// <summary>The languages and the groups of texts that are exported for translators.</summary>
public sealed class LocalisationExportSettings
{
    public List<string> m_languages { get; init; } = [];

    public List<ExportSetting> m_exportSettings { get; init; } = [];

    public sealed class ExportSetting
    {
        public string m_exportName { get; init; } = "";

        public List<string> m_toExport { get; init; } = [];
    }
}
