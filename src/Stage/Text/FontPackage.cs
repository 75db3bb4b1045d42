using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Stage;

/// <summary>Reads font files out of the embedded font package without loading it as an assembly.</summary>
internal static class FontPackage
{
    public static byte[] Read(string fileName)
    {
        using Stream stream = typeof(FontPackage).Assembly.GetManifestResourceStream("Stage.Inter")!;
        using var package = new PEReader(stream);
        MetadataReader metadata = package.GetMetadataReader();
        ManifestResource resource = metadata
            .ManifestResources.Select(metadata.GetManifestResource)
            .First(candidate => metadata.GetString(candidate.Name).StartsWith('!'));
        PEMemoryBlock section = package.GetSectionData(package.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        BlobReader reader = section.GetReader((int)resource.Offset, section.Length - (int)resource.Offset);

        // Length of the whole, length of the index, the index (version, count, entries), then the files.
        reader.ReadInt32();
        int dataStart = reader.ReadInt32() + reader.Offset;
        reader.ReadInt32();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            string path = reader.ReadUTF8(reader.ReadByte());
            int offset = reader.ReadInt32();
            int size = reader.ReadInt32();
            if (path.EndsWith("/" + fileName, StringComparison.Ordinal))
            {
                reader.Offset = dataStart + offset;
                return reader.ReadBytes(size);
            }
        }

        throw new FileNotFoundException($"The font package has no {fileName}.");
    }
}
