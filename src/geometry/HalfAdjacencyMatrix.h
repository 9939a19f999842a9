#pragma once
#include <QString>
#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace geometry {

// Stores which pairs of nodes are joined, with one bit for each pair.
class HalfAdjacencyMatrix {
 public:
    explicit HalfAdjacencyMatrix(size_t nodes = 0) : _nodes(nodes), _bits(nodes ? nodes * (nodes - 1) / 2 : 0) {}

    void connect(size_t i, size_t j) { _bits[index(i, j)] = true; }
    void disconnect(size_t i, size_t j) { _bits[index(i, j)] = false; }
    bool isConnected(size_t i, size_t j) const { return i != j && _bits[index(i, j)]; }
    int getNumEdges() const { return int(std::count(_bits.begin(), _bits.end(), true)); }

    // In the result, nodes are joined that are joined in exactly one of the two.
    friend HalfAdjacencyMatrix operator^(HalfAdjacencyMatrix a, const HalfAdjacencyMatrix& b) {
        if (a._nodes != b._nodes)
            throw std::invalid_argument("HalfAdjacencyMatrix::operator^(): The two matrices MUST be of the same size!");
        for (size_t i = 0; i < a._bits.size(); ++i) a._bits[i] = a._bits[i] != b._bits[i];
        return a;
    }

    // Logs a line for each node, which says for each node before it whether the two are joined.
    void dump() const {
        for (size_t i = 0; i < _nodes; ++i) {
            QString line = QStringLiteral("%1:").arg(i);
            for (size_t j = 0; j < i; ++j)
                line += isConnected(i, j) ? QStringLiteral(" True") : QStringLiteral(" False");
            qInfo("%s", qPrintable(line));
        }
    }

 private:
    size_t index(size_t i, size_t j) const {
        if (i > j) std::swap(i, j);
        if (j >= _nodes || i == j)
            throw std::out_of_range(
                "HalfAdjacencyMatrix::index(i,j): The two indices must both be smaller than the number of "
                "total nodes AND they must not be equal!");
        return j - 1 + i * (2 * _nodes - 3 - i) / 2;
    }

    size_t _nodes;
    std::vector<bool> _bits;
};

}  // namespace geometry
