using System.Text.Json;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Loads every asset by its relative path, such as "Table/Character.bytes": from the patch where the table of
/// bundle names lists it, else as it was built in.
/// </summary>
public static class AssetFiles
{
    /// <summary>The table of bundle names, and the bundle that brings it.</summary>
    public const string convertDictPath = "AssetBundleNameDict.txt", convertDictBundleName = "assetbundlenamedict";

    /// <summary>All of a file; none where there is no such asset. Templates come from <c>host.Layouts</c>.</summary>
    public static byte[]? LoadAsset(string assetPath)
    {
        var assets = Host.Current.Assets;
        if (assets.Bundles.Manifest == null && assets.BundleNames?.ContainsKey(assetPath) == true)
            LogFile.Write($"Bundle System is Not Ready -> Load Internal Data = {assetPath}");
        return assets.Load(assetPath);
    }

    /// <summary>All of a file, read beside the game's thread.</summary>
    public static Task<byte[]?> LoadAssetAsync(string assetPath)
    {
        var assets = Host.Current.Assets;
        return Task.Run(() => assets.Load(assetPath));
    }

    /// <summary>
    /// Takes over the table of a finished patch. Without one the old table stays; from a damaged one nothing can be
    /// had, so all assets are again those that were built in.
    /// </summary>
    public static void SetConvertDict()
    {
        var host = Host.Current;
        if ((host.Assets.Bundles.Load(convertDictBundleName, convertDictPath) ?? host.Assets.Load(convertDictPath)) is not { } json) return;
        try
        {
            SetConvertDict(JsonSerializer.Deserialize<Dictionary<string, string>>(json));
        }
        catch (JsonException e)
        {
            SetConvertDict(null);
            host.Log.Error($"{convertDictPath}: expected an object that gives each path its bundle; {e.Message}");
        }
    }

    public static void SetConvertDict(IReadOnlyDictionary<string, string>? convertDict) => Host.Current.Assets.BundleNames = convertDict;

    /// <summary>Gives back one of the references that each load from a bundle adds.</summary>
    public static void UnLoadAssetBundle(string assetBundleName) => Host.Current.Assets.Bundles.Release(assetBundleName);

    /// <summary>Builds a template, at a place and scale in its parent's coordinates unless its own are to stay.</summary>
    public static Node? Instantiate(string path, Node? parent = null, Vec3? position = null, Vec3? scale = null)
    {
        var node = AssetObject.CreateGameObject(path, parent, size: scale);
        if (node != null && position is { } place) node.Position = place;
        return node;
    }

    /// <summary>
    /// Builds a template as the next scene, once this frame is over, or into the present one. Answers whether there is
    /// such a template.
    /// </summary>
    public static bool LoadLevel(string assetPath, bool isAdditive = false)
    {
        var host = Host.Current;
        if (host.Layouts.Find(assetPath) is not { } scene) return false;
        if (isAdditive) scene.Build(host.SceneRoot);
        else host.ChangeScene(() => scene.Build(host.SceneRoot));
        return true;
    }
}
