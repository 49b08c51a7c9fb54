using System.Buffers.Binary;
using System.Numerics;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Resources;

/// <summary>The pictures of mail and offers. Their addresses come from outside, so nothing about them is taken on trust.</summary>
public static class WebPictures
{
    private const int LargestFile = 4 << 20, LongestSide = 2048;
    private const string Ending = ".png";

    // The signature of the format, and the beginning of the chunk that tells the size.
    private static ReadOnlySpan<byte> Beginning => [0x89, 0x50, 0x4E, 0x47, 13, 10, 26, 10, 0, 0, 0, 13, 0x49, 0x48, 0x44, 0x52];

    extension(QMResourceManager)
    {
        /// <summary>
        /// Calls back once: within this call for a picture that is there already, and with none when it cannot be had or nobody
        /// could see it. What has failed is tried again the next time.
        /// </summary>
        /// <param name="countryCode">A language such as "vi", for which "offer.png" has a version of its own.</param>
        public static void LoadTextureByImageUrl(string url, Action<WebPicture?> callback, string countryCode = "")
        {
            if (url.EndsWith(Ending, StringComparison.Ordinal))
                url = url[..^Ending.Length] + QMUtils.GetImageLocalizeLangCodeSurfix(countryCode) + Ending;

            Load(World.Current, url, callback);
        }
    }

    private static void Load(World world, string url, Action<WebPicture?> callback)
    {
        var cacheCDN = world.Get<Album>();

        if (cacheCDN.TryGetValue(url, out var known) || world.Find<IPictureDecoder>() is not { } decoder)
        {
            callback(known);
            return;
        }

        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            world.Web.Get(url, Unpack, world.Get<Deployment>().WebTimeout, LargestFile);
        else
            Fail("it is no web address");

        void Unpack(WebAnswer answer)
        {
            if (!answer.IsSuccess)
                Fail(answer.Problem);
            else if (!IsOfASaneSize(answer.Body) || decoder.Decode(answer.Body) is not { } picture)
                Fail($"it is no PNG picture of at most {LongestSide} pixels a side");
            else
                callback(cacheCDN[url] = picture);
        }

        void Fail(string reason)
        {
            world.Log.Error($"Load {url} Failed. Reason {reason}");
            callback(null);
        }
    }

    // Asked before anything is unpacked: a small file can hold a huge picture.
    private static bool IsOfASaneSize(ReadOnlySpan<byte> file) =>
        file.Length > Beginning.Length + 8 && file.StartsWith(Beginning)
        && BinaryPrimitives.ReadUInt32BigEndian(file[Beginning.Length..]) <= LongestSide
        && BinaryPrimitives.ReadUInt32BigEndian(file[(Beginning.Length + 4)..]) <= LongestSide;

    private sealed class Album : Dictionary<string, WebPicture>;
}
